-- 开局之前已成婚者: 二人同事一主, 便是夫妻. 一人两见者, 在前者先.
local M = module(...)

local couples = {
    { "孙坚", "吴夫人" }, { "刘表", "蔡夫人" }, { "刘备", "糜氏" }, { "孙策", "大乔" }, { "周瑜", "小乔" }, { "孙翊", "徐氏" },
    { "袁熙", "甄氏" }, { "曹丕", "甄氏" }, { "诸葛亮", "黄月英" }, { "赵昂", "王异" }, { "孟获", "祝融" },
}

-- 其人所事之主; 不在此剧本者则无.
local function LordOf(name)
    return Realm.State().Generals:ContainsKey(name) and Realm.State():GetGeneralInfo(name).King or ""
end

-- 新局开始时调用一次.
function M.Begin()
    for _, couple in ipairs(couples) do
        local lord = LordOf(couple[1])
        if lord ~= "" and lord == LordOf(couple[2]) then
            Realm.State():Marry(couple[1], couple[2])
        end
    end
end
