-- 玩家劝降一名俘虏.
local M = module(...)

function M.SurrenderPrisoners(kingName, prisonerName)
    return tostring(Persuasion.Try(kingName, Realm.State():GetGeneralInfo(prisonerName)))
end

-- 名牌上的一句: 他有几成肯降.
function M.Hope(kingName, prisonerName)
    local prisoner = Realm.State():GetGeneralInfo(prisonerName)
    return prisoner.Prisoner == kingName and Words.Odds(Persuasion.ChanceOf(kingName, prisoner)) or ""
end
