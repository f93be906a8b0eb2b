-- 难度随局记下: 读档归来, 仍用此局的难度, 若与方才不同便说一声. 局中在选项里改过的, 以新改的为准.
local M = module(...)

local names = { "平易", "寻常", "艰难" }

function M.Choose(level)
    GamePublic.Instance.Difficulty = level
    GamePublic.Instance.Notes["难度"] = level
end

function M.Recall()
    local game = GamePublic.Instance
    local level = Realm.Note("难度", game.Difficulty)
    if game.IsLoadRecord and level ~= game.Difficulty then
        game.Difficulty = level
        Utility.AfterTalks(function()
            MessageBox.Show(Words.Of("此局难度", names[level + 1]))
        end)
    end
end
