-- 选中或放开一位君主时调用, 供模组使用.
local M = module(...)

function M.SetCurrentKing(kingName)
end

function M.UnSelectKing(kingName)
end
