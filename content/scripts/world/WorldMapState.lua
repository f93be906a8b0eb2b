-- 进出大地图与其间每一帧. 君主们的决定都在 OnMonthPassed, 这里留给模组.
local M = module(...)

function M.OnEnter()
end

function M.OnUpdate()
end

function M.OnExit()
end
