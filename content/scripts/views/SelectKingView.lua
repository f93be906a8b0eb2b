-- 选君主时的提示, 留给模组.
local M = module(...)

function M.SetCurrentKing(kingName)
end

function M.UnSelectKing(kingName)
end
