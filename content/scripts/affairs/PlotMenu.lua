-- 内政中的"谋略". 身在秘境时, 只问是否退出.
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
