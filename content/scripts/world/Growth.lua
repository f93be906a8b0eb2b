-- 人与城随岁月的变化.
local M = module(...)

local restShare = 8
-- 府库过此数便减赋, 到此数便不再征: 多出来的钱募不得更多的兵.
local richTreasury, fullTreasury = 6000, 10000

-- 一月的休养. 在城中者快, 行军者慢, 被俘者更慢.
function M.Rest(general)
    local share = restShare
    if general.Prisoner ~= "" or general.City == "" then
        share = 3
    end
    general.CurHP = general.CurHP + 2 + math.floor(general.BaseHP * share / 100)
    general.CurMP = general.CurMP + 2 + math.floor(general.BaseMP * share / 100)
    general.Tired = general.Tired - share
    if general.Morale < 80 then
        general.Morale = general.Morale + math.floor(share / 2)
    end
end

-- 一岁之赋, 或其几分之一.
function M.Tax(city, share)
    local need = (fullTreasury - city.Money) / (fullTreasury - richTreasury)
    local harvest = Utility.RandomInt(80, 121) * math.max(0, math.min(1, need))
    city.Money = city.Money + math.floor(share * (300 + city.Population / 70) * harvest / 100)
end

-- 七月秋收, 又得一岁之赋几分之一: 春夏募兵已尽府库的小国, 下半年便不致坐困.
local autumn = 1 / 3

function M.Autumn()
    for _, city in pairs(Realm.State().Citys) do
        if city.King ~= "" then
            M.Tax(city, autumn)
        end
    end
end

-- 一年的赋税与生息. 城越大, 人越难再多.
function M.City(city)
    M.Tax(city, 1)
    if city.Population < 900000 then
        city.Population = city.Population + math.floor(city.Population * Utility.RandomInt(5, 26) / 1000)
    end
    city:CheckLimits()
end
