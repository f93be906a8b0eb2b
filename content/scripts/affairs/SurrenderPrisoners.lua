-- 玩家劝降一名俘虏.
local M = module(...)

function M.SurrenderPrisoners(kingName, prisonerName)
    return tostring(Persuasion.Try(kingName, Realm.State():GetGeneralInfo(prisonerName)))
end
