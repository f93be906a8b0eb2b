-- 由脚本说出的话.
local M = module(...)

local function Say(name, words, callback)
    Utility.ShowSingleWord(name, words, Vector3(0, 0, 0), callback)
end

function M.ShowSingleWord(name, words)
    Say(name, words, nil)
end

-- 战前触发的隐藏之策: 说完一句再问下一句, 问完便开战.
function M.ShowHiddenAttributes(name, words)
    Say(name, words, function()
        WiseControl.Instance:ShowHiddenAttributesWord()
    end)
end
