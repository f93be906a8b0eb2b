-- 许县 is held by weaklings without men.
local begin = OnInternamAffairsEnter.OnInternamAffairsEnter

function OnInternamAffairsEnter.OnInternamAffairsEnter()
    begin()
    local state = GamePublic.Instance.DataManager
    for _, name in pairs(state:GetCityInfo("许县").Generals) do
        local general = state:GetGeneralInfo(name)
        general.Strength, general.SoldierCur, general.KnightCur = 1, 0, 0
    end
end
