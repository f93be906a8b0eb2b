-- 外交时挑选君主的天下图.
local M = module(...)

local view = "Prefabs/UI/ForceMap"

function M.Initialize()
    InputManager.Instance:PushOnEscapeEvent(M.MoveExit)
end

-- 君主已定, 或玩家返回.
function M.MoveExit()
    InputManager.Instance:PopOnEscapeEvent(M.MoveExit)
    UIManager.Instance:DestroyView(view)
end
