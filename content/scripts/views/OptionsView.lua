-- 选项: 难度和各项开关; 声音的开关在别处. 界面上的开关与属性同名, 改动立即保存.
local M = module(...)

local path = "Prefabs/UI_New/OptionsPanel"

-- 属性和设置它的方法.
local switches = {
    IsWorldMapSpeedUp = "SetWorldMapSpeedUp",
    IsSpeedUp = "SetSpeedUp",
    IsAutoFight = "SetAutoFight",
    IsSoldierHalf = "SetSoldierHalf",
    IsSoldierDouble = "SetIsSoldierDouble",
    IsLevelUp = "SetIsLevelUp",
    IsAddGeneral = "SetIsAddGeneral",
    IsSeckill = "SetIsSeckill",
    IsShowScene = "SetIsScene",
    IsHelper = "SetIsHelper",
    IsGeneralStatus = "SetIsGeneralStatus",
    IsIntellect = "SetIsIntellect",
    IsBattleSkip = "SetIsBattleSkip",
    IsSoldier = "SetIsSoldier",
    IsAutoSave = "SetIsAutoSave",
}

local function Bind(view, name, value, onChange)
    local toggle = view:FindDeep(name)
    toggle:GetComponent(Toggle).IsOn = value
    InputManager.Instance:AddOnToggleEvent(toggle, function(_, state)
        onChange(state)
    end)
end

function M.Show()
    local game = GamePublic.Instance
    local view = UIManager.Instance:ShowView(path)
    -- 先隐藏界面再设置初值, 这样开关不会发出声音.
    view:SetActive(false)
    for name, setter in pairs(switches) do
        Bind(view, name, game[name], function(state)
            game[setter](game, state)
        end)
    end
    for level = 0, 2 do
        Bind(view, "Difficulty" .. level, game.Difficulty == level, function(state)
            if state then
                game.Difficulty = level
            end
        end)
    end
    -- 只有在标题画面才能换模组, 以免丢失正在玩的一局.
    local state = game.GameStatesManager.CurrentState
    local isTitle = state ~= nil and state.Name == "StartMenuState"
    view:FindDeep("SelectMod"):SetActive(isTitle)
    view:FindDeep("ModTool"):SetActive(isTitle)
    view:SetActive(true)
end

function M.Hide()
    UIManager.Instance:DestroyView(path)
end

function M.ChangeMusic()
    UIManager.Instance:ShowView("Prefabs/UI/ChangeMusicPanel")
end

function M.SelectMod()
    M.Hide()
    GamePublic.Instance.GameStatesManager:ChangeState("SelectMODState")
end

function M.OpenModTool()
    M.Hide()
    GamePublic.Instance:CheckModCreater()
end
