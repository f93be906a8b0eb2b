-- 内政结束, 即将回到大地图: 电脑君主开发城池.
local M = module(...)

function M.OnInternamAffairsExit()
    for _, king in ipairs(Realm.ComputerKings()) do
        M.HandleKing(king)
    end
end

-- 每城由其军师主持一次, 难度越高越勤; 军师已离城者无人主持.
function M.HandleKing(king)
    for _, name in ipairs(Realm.Copy(king.Citys)) do
        local city = Realm.State():GetCityInfo(name)
        if Realm.Contains(city.Generals, city.Wise) then
            for _ = 0, GamePublic.Instance.Difficulty do
                DoDevelop.DoDevelop(city.Wise)
            end
        end
    end
end
