-- 比武场上点选一队, 看其将领.
local M = module(...)

function M.Initialize(_, generals)
    GeneralPanel_New.Show(generals, false)
end
