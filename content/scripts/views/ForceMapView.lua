-- 天下图上标出所选君主的城.
local M = module(...)

function M.SetCurrentKing(kingName)
end

function M.UnSelectKing(kingName)
end
