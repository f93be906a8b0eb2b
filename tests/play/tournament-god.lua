-- A tournament on hard to which only two other kings can send a team; the gods' team is the third. The player's men are strong.
local begin = OnInternamAffairsEnter.OnInternamAffairsEnter

function OnInternamAffairsEnter.OnInternamAffairsEnter()
    begin()
    local game = GamePublic.Instance
    local state, me = game.DataManager, game.CurrentKing
    game.IsHelper, game.Difficulty = false, 2
    for _, name in pairs(state:GetKingList()) do
        if name ~= me and name ~= "韩馥" and name ~= "刘虞" then
            for _, servant in pairs(state:GetKingInfo(name).Generals) do
                if servant ~= name then
                    state:GetGeneralInfo(servant).King = me
                end
            end
        end
    end
    for _, name in ipairs({ me, "夏侯惇", "夏侯渊", "曹仁", "曹洪" }) do
        local general = state:GetGeneralInfo(name)
        general.Strength, general.BaseHP = 400, 900
    end
end
