-- 显示修改武将能力的页面: 每个按钮上写着当前的值.
local M = module(...)

local path = "Prefabs/UI/GeneralDataCheatMaker"
local none = "无"

local function Named(text)
    return (text == nil or text == "") and none or Utility.GetLanguageText(text)
end

-- 武将的记录里是兵种和阵型的简称, 这里返回全名.
local function NameOf(data, key)
    local record = data.Data[key]
    return record and record.Name or none
end

-- 同一技能的各级只写一次; 太多时写出前几种和总数.
local function NamesOf(ids, data, most)
    local names, known = {}, {}
    for _, id in pairs(ids) do
        local skill = data:GetInfoByName(tostring(id))
        if skill and not known[skill.NAME] then
            known[skill.NAME] = true
            names[#names + 1] = skill.NAME
        end
    end
    if #names > most then
        return table.concat(names, "、", 1, most) .. "等" .. #names .. "种"
    end
    return #names > 0 and table.concat(names, "、") or none
end

function M.InitView(name)
    local general = GamePublic.Instance.DataManager:GetGeneralInfo(name)
    local view = UIManager.Instance:GetView(path)
    if general == nil or view == nil then
        return
    end
    local values = {
        m_textName = Named(general.Name),
        m_buttonKing = Named(general.King),
        m_textCity = Named(general.City),
        m_buttonLevel = general.Level,
        m_buttonLoyal = general.Loyal,
        m_buttonStrength = general.Strength,
        m_buttonIntellect = general.Intellect,
        m_buttonMorale = general.Morale,
        m_buttonMP = general.CurMP .. "/" .. general.BaseMP,
        m_buttonHP = general.CurHP .. "/" .. general.BaseHP,
        m_buttonSoldierNum = general.SoldierNum .. "/" .. general.SoldierNumMax,
        m_buttonWeapon = Named(general.Weapon),
        m_buttonHorse = Named(general.Horse),
        m_buttonThing = Named(general.Thing),
        m_buttonBattleArray = NameOf(DataBattle, general.UseBattleArray),
        m_buttonForce = NameOf(DataForce, general.UseForce),
        m_buttonSkill = NamesOf(general.Skill, LuaDataManager.Magic, 5),
        m_buttonWise = NamesOf(general.WiseSkill, LuaDataManager.Wise, 2),
    }
    for object, value in pairs(values) do
        Utility.SetText(view:FindDeep(object), tostring(value))
    end
    Utility.SetGeneralFace(view:FindDeep("m_buttonHeadIcon"), name)
end
