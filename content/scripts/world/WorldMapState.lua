-- 进出大地图与其间每一帧. 君主们的决定都在 OnMonthPassed, 这里留给模组.
local M = module(...)

function M.OnEnter()
end

function M.OnUpdate()
end

-- 天下已定而离开地图去标题: 先看终章.
function M.OnExit()
    local screens = GamePublic.Instance.GameStatesManager
    if screens.CurrentState.Name == "StartMenuState" and EndState.IsWon() then
        screens:ChangeState("EndState")
    end
end
