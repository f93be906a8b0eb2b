-- 军师的指点, 新局之初说一次. 选项"军师指点"可免.
local M = module(...)

-- 智力最高的麾下之将; 只有君主一人时便无人可说.
function M.Find(king)
    local best
    for _, name in pairs(king.Generals) do
        local general = Realm.State():GetGeneralInfo(name)
        if name ~= king.Name and (best == nil or general.Intellect > best.Intellect) then
            best = general
        end
    end
    return best
end

function M.Greet()
    local game = GamePublic.Instance
    local king = Realm.State():GetKingInfo(game.CurrentKing)
    if not game.IsHelper or not game.IsFirstEnter or game.FuBenID ~= 0 or king == nil then
        return
    end
    local adviser = M.Find(king)
    if adviser ~= nil then
        Utility.AfterTalks(function()
            DialogueControl.ShowSingleWord(adviser.Name, "主公，岁首理政，不计时日：先点“治国”，或开发城池，或搜寻人才；再看“武将”与“装备”。诸事既毕，点“出征”往大地图，点我方城池，便可点将发兵。")
        end)
    end
end
