-- 终章: 玩家一统天下之后, 回到标题之前.
local M = module(...)

local path = "Prefabs/UI/EndWords"
-- 写十三秒, 停两秒, 隐去两秒.
local seconds = 17.5

function M.IsWon()
    local kings = GamePublic.Instance.DataManager:GetKingList()
    return GamePublic.Instance.FuBenID == 0 and #kings == 1 and kings[0] == GamePublic.Instance.CurrentKing
end

local function Leave()
    local screens = GamePublic.Instance.GameStatesManager
    if screens.CurrentState.Name == "EndState" then
        screens:ChangeState("StartMenuState")
    end
end

function M.OnEnter()
    -- 自大地图而来, 会进两次.
    if UIManager.Instance:GetView(path) then
        return
    end
    local view = UIManager.Instance:ShowView(path)
    InputManager.Instance:AddOnClickEvent(view:FindDeep("m_buttonSkip"), Leave)
    InputManager.Instance:PushOnEscapeEvent(Leave)
    TimerManager.Instance:StartTask(function()
        coroutine.yield(Wait.Seconds(seconds))
        if not view:IsNull() then
            Leave()
        end
    end)
end

function M.OnExit()
    InputManager.Instance:PopOnEscapeEvent(Leave)
    UIManager.Instance:DestroyView(path)
end
