-- 府库的余钱: 各城先留下今年募兵的钱, 多出来的用于训练, 开发, 招募人才和劝降.
local M = module(...)

-- 一座城一个月募兵最多花多少: 五次, 每次一百金.
local recruiting = 500

-- 留下今年剩余各月的募兵费用之后的余钱; 给出 most 时, 最多留 most 个月的.
local function Spare(city, most)
    local months = math.min(most or 12, 12 - math.max(0, GamePublic.Instance.CurrentMonth - 1))
    return math.max(0, city.Money - recruiting * months)
end

-- 花掉一座城余钱的百分之几, 返回花掉的数目.
function M.Invest(city, percent)
    local spent = math.floor(Spare(city) * percent / 100)
    city.Money = city.Money - spent
    return spent
end

-- 用一座城的余钱付账, 返回是否付了; 余钱不够就不付.
function M.Pay(city, price)
    local canPay = Spare(city) >= price
    city.Money = city.Money - (canPay and price or 0)
    return canPay
end

-- 全国各城的余钱合起来能送多少礼物, 最多 most. 给出 months 时, 各城只留这几个月的募兵费用.
function M.Gift(king, most, months)
    local total = 0
    for _, name in pairs(king.Citys) do
        total = total + Spare(Realm.State():GetCityInfo(name), months)
    end
    return math.min(total, most)
end

-- 付出礼物: 由各城依次分担.
function M.Give(king, gift, months)
    for _, name in pairs(king.Citys) do
        local city = Realm.State():GetCityInfo(name)
        local part = math.min(gift, Spare(city, months))
        city.Money = city.Money - part
        gift = gift - part
    end
end
