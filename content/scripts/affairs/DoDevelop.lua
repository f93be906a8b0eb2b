-- 开发: 武将增加所在城的人口和城防, 并花掉一部分余钱来增加更多人口. 返回增加的人口和城防.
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
