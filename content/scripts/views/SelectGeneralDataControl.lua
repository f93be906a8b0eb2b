-- 在比武画面点击一队时, 显示它的武将.
local M = module(...)

function M.Initialize(_, generals)
    GeneralPanel_New.Show(generals, false)
end
