-- 进入每年的内政, 在菜单打开之前.
local M = module(...)

function M.OnEnter()
    if GamePublic.Instance.IsLoadRecord then
        Adviser.Remind()
    end
    Adviser.Greet()
    Adviser.Explore()
end
