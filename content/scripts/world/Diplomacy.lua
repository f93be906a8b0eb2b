-- 电脑君主之间的合纵连横.
local M = module(...)

local allianceYears = 3

-- 与本国接壤的他国, 及其在边境上的一城.
local function Neighbours(king)
    local found, order = {}, {}
    for _, name in ipairs(Realm.Copy(king.Citys)) do
        for _, near in ipairs(Realm.Neighbours(name)) do
            local other = Realm.State():GetCityInfo(near).King
            if other ~= "" and other ~= king.Name and other ~= GlobalConfig.Data.Thief and not Realm.IsGod(other) and not found[other] then
                found[other] = near
                order[#order + 1] = other
            end
        end
    end
    return found, order
end

local function Power(king)
    return Forecast.TotalPower(king.Generals)
end

-- 每年择敌: 最弱之邻为敌. 若有强邻倍于己, 则求一国共抗之.
function M.ChooseEnemies(king)
    local border, names = Neighbours(king)
    local mine = Power(king)
    local weakest, weakestPower, strongest, strongestPower = nil, math.huge, nil, 0
    for _, name in ipairs(names) do
        local power = Power(Realm.State():GetKingInfo(name))
        if not king:CheckIsAlliance(name) and power < weakestPower then
            weakest, weakestPower = name, power
        end
        if power > strongestPower then
            strongest, strongestPower = name, power
        end
    end
    if weakest and weakestPower < mine then
        king.Enemy:Add(weakest)
        king.EnemyCity:Add(border[weakest])
    end
    if strongest and strongestPower > 2 * mine and not king:CheckIsAlliance(strongest) then
        M.SeekAlly(king, strongest, border[strongest], names)
    end
end

-- 向另一邻国求盟. 玩家的盟约由玩家自己去谈.
function M.SeekAlly(king, enemy, enemyCity, names)
    for _, name in ipairs(names) do
        local isFree = name ~= enemy and name ~= GamePublic.Instance.CurrentKing and not king:CheckIsAlliance(name)
        if isFree and king:GetCloseness(name) > -300 and Realm.Chance(40) then
            king:AddAlliance(allianceYears, name, enemy, enemyCity)
            return
        end
    end
end
