-- 外交时选择君主的地图.
local M = module(...)

local view = "Prefabs/UI/ForceMap"

function M.Initialize()
    InputManager.Instance:PushOnEscapeEvent(M.MoveExit)
end

-- 选定了君主, 或玩家返回.
function M.MoveExit()
    InputManager.Instance:PopOnEscapeEvent(M.MoveExit)
    UIManager.Instance:DestroyView(view)
end
