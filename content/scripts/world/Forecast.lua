-- 战前推演: 战斗公式由 WarFormula 给出, 运气不计在内, 只给守方多算几分; 其主所在之城更多.
local M = module(...)

local luck = 20
local resolve = 80

-- 众将之力.
function M.TotalPower(names)
    return WarFormula.GetPower(names)
end

-- 取城至少要几人, 取不下则无. 攻方成队相继而至, 每队若干人. 有胆者少给守方算几分, 忌惮者多算几分.
function M.Needed(attackers, defenders, daring, size)
    local margin = luck
    for _, name in pairs(defenders) do
        if Realm.State():GetKingInfo(name) then
            margin = resolve
        end
    end
    local needed = WarFormula.GetNeeded(attackers, defenders, margin - (daring or 0), size or ArmyInfo.MostGenerals)
    return needed > 0 and needed or nil
end
