-- One enemy is left: 韩馥 in 邺城, with two tired servants and nowhere to flee to.
local begin = OnInternamAffairsEnter.OnInternamAffairsEnter

function OnInternamAffairsEnter.OnInternamAffairsEnter()
    begin()
    local state = GamePublic.Instance.DataManager
    local me, last = GamePublic.Instance.CurrentKing, "韩馥"
    local servants = 0
    for _, name in pairs(state:GetKingList()) do
        if name ~= me then
            local king = state:GetKingInfo(name)
            for _, city in pairs(king.Citys) do
                if city ~= "邺城" then
                    state:GetCityInfo(city).King = me
                end
            end
            for _, servant in pairs(king.Generals) do
                local general = state:GetGeneralInfo(servant)
                if servant == last or name == last and servants < 2 then
                    servants = servants + (servant == last and 0 or 1)
                    general.City = "邺城"
                    general.SoldierCur, general.CurHP, general.Escape = 5, 20, 20
                elseif servant == name then
                    general.King = ""
                    general.City = ""
                    general.Status = "斩"
                else
                    local city = general.City == "邺城" and "陈留" or general.City
                    general.King = me
                    general.City = city
                end
            end
        end
    end
    for name, city in pairs(state.Citys) do
        if name ~= "邺城" then
            city.King = me
        end
    end
end
