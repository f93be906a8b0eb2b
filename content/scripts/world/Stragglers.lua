-- 溃散的豪强之众: 失了本城, 手下又无一兵一卒, 便不再四处叩城, 就此散归乡里, 各路诸侯皆可寻访.
local M = module(...)

local function IsLost(army)
    local goal = Realm.State():GetCityInfo(army.CityTo)
    if army.IsGone or army.King ~= GlobalConfig.Data.Thief or army.Prisons.Count > 0 or not goal or goal.King == "" or goal.King == army.King then
        return false
    end
    for _, name in pairs(army.Generals) do
        local general = Realm.State():GetGeneralInfo(name)
        if general.SoldierCur + general.KnightCur > 0 then
            return false
        end
    end
    return true
end

function M.Disperse()
    for _, army in ipairs(Realm.Copy(Realm.State():GetArmyList())) do
        if IsLost(army) then
            local generals = Realm.Copy(army.Generals)
            army.Generals:Clear()
            Realm.State():RemoveArmy(army)
            for _, name in ipairs(generals) do
                Realm.State():GetGeneralInfo(name):JoinToTheKing("")
            end
        end
    end
end
