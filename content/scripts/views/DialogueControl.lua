-- 由脚本说出的话.
local M = module(...)

local function Say(name, words, callback)
    Utility.ShowSingleWord(name, words, Vector3(0, 0, 0), callback)
end

function M.ShowSingleWord(name, words)
    Say(name, words, nil)
end

-- 无兵之将, 关乎士兵之策不必说.
local function IsEmpty(name, words)
    local war, state = WarControl.Instance, GamePublic.Instance.DataManager
    local other = name == war.m_generalNameLeft and war.m_generalNameRight or war.m_generalNameLeft
    local function HasMen(general)
        local info = state:GetGeneralInfo(general)
        return info ~= nil and info.SoldierNum > 0
    end
    return words:find("己方士兵", 1, true) and not HasMen(name)
        or (words:find("敌军", 1, true) or words:find("兵力", 1, true)) and not HasMen(other)
end

-- 有所触发者自己先喊一声.
local function Cry(name, words)
    local item, skill = words:match("物品 (.-) 触发"), words:match("隐藏技能 (.-),")
    if item then
        return Words.By(name, "仗物", item)
    end
    return skill and (Words.Own("诸技", skill) or Words.By(name, "显技", skill)) or ""
end

-- 此战中已说过的. 官职与本人同发一技, 或一人连战数阵, 说一次便够.
local heard = {}

-- 战前触发的隐藏之策: 一并说出, 说完便开战.
function M.ShowHiddenAttributes(name, words)
    local wise = WiseControl.Instance
    local names, rest = wise.m_HiddenAttributesGeneralName, wise.m_HiddenAttributesWords
    if WarControl.Instance.WarResult == 0 then
        heard = {}
    end
    local told = {}
    local function Tell(general, line)
        local source = general .. (line:match("隐藏技能 (.-),") or line)
        if not IsEmpty(general, line) and not heard[source] then
            told[#told + 1] = line
            heard[source] = true
        end
    end
    Tell(name, words)
    for i = 0, #rest - 1 do
        Tell(names[i], rest[i])
    end
    names:Clear()
    rest:Clear()
    local function Begin()
        wise:ShowHiddenAttributesWord()
    end
    if #told == 0 then
        Begin()
    else
        -- 三条俱发, 则无余地.
        local cry = #told < 3 and told[1] == words and Cry(name, words) .. "\n" or ""
        Say(name, cry .. "（" .. table.concat(told, "）\n（") .. "）", Begin)
    end
end
