-- 开发: 智者安民, 勇者筑城; 府库有余钱, 便以工代赈. 返回所增的人口与城防.
local M = module(...)

function M.DoDevelop(generalName)
    local general = Realm.State():GetGeneralInfo(generalName)
    local city = Realm.State():GetCityInfo(general.City)
    local people = general.Intellect * Utility.RandomInt(10, 21) + 3 * Treasury.Invest(city, 10)
    local walls = (general.Strength + general.Intellect) * Utility.RandomInt(1, 4)
    city.Population = city.Population + people
    city.Defense = city.Defense + walls
    city:CheckLimits()
    return people, walls
end
