-- 进入和离开大地图, 以及其间的每一帧, 主要供模组使用; 电脑君主的决定都在 OnMonthPassed 里.
-- 游戏在大地图建成之前, 每一帧, 和撤去之前调用.
local M = module(...)

function M.OnEnter()
end

function M.OnUpdate()
end

-- 玩家统一天下后离开地图去标题时, 先显示终章.
function M.OnExit()
    local screens = GamePublic.Instance.GameStatesManager
    if screens.CurrentState.Name == "StartMenuState" and EndState.IsWon() then
        screens:ChangeState("EndState")
    end
end
