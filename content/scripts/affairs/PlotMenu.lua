-- 内政菜单的"谋略". 在秘境里时, 改为询问是否退出秘境.
local M = module(...)

function M.Open()
    if GamePublic.Instance.FuBenID == 0 then
        UsePlotPanel.Show()
        return
    end
    MessageBox.ShowLua(Words.Of("秘境无谋"), function()
        WorldMapControl.Instance:OnQuitFuben()
    end, nil)
end
