-- 修改武将的各项能力: 由存档修改器里的武将页打开.
local M = module(...)

local path = "Prefabs/UI/GeneralDataCheatMaker"

function M.Show()
    local general = CheatMakerContorl.Instance.m_currentGeneral
    local view = UIManager.Instance:ShowView(path)
    GeneralDataView.InitView(general)
    InputManager.Instance:AddOnClickEvent(view:FindDeep("m_buttonReturn"), M.FnReturn)
    InputManager.Instance:PushOnEscapeEvent(M.FnReturn)
end

-- 名单还开着时, 返回键先关名单.
function M.FnReturn()
    local editor = CheatMakerContorl.Instance
    if editor.IsSubMenuShowing then
        editor.m_view:HideScrollView()
        return
    end
    InputManager.Instance:PopOnEscapeEvent(M.FnReturn)
    UIManager.Instance:DestroyView(path)
    GeneralPanel_Cheatmaker_New.Show(editor.m_currentGeneral)
end
