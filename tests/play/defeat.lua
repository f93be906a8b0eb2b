-- 曹操 stands alone and wounded in his last city.
local begin = OnInternamAffairsEnter.OnInternamAffairsEnter

function OnInternamAffairsEnter.OnInternamAffairsEnter()
    begin()
    local state = GamePublic.Instance.DataManager
    local me, enemy = GamePublic.Instance.CurrentKing, "董卓"
    local king = state:GetKingInfo(me)
    for _, city in pairs(king.Citys) do
        if city ~= "陈留" then
            state:GetCityInfo(city).King = enemy
        end
    end
    for _, servant in pairs(king.Generals) do
        local general = state:GetGeneralInfo(servant)
        if servant == me then
            general.SoldierCur, general.CurHP, general.Escape = 1, 5, 20
        else
            general.King = enemy
            general.City = "濮阳"
        end
    end
end
