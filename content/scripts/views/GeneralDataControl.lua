-- 修改武将能力的页面, 由存档编辑器里的武将页打开.
local M = module(...)

local path = "Prefabs/UI/GeneralDataCheatMaker"

function M.Show()
    local general = CheatMakerContorl.Instance.m_currentGeneral
    local view = UIManager.Instance:ShowView(path)
    GeneralDataView.InitView(general)
    InputManager.Instance:AddOnClickEvent(view:FindDeep("m_buttonReturn"), M.FnReturn)
    InputManager.Instance:PushOnEscapeEvent(M.FnReturn)
end

-- 列表打开时, 返回键先关闭列表.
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
