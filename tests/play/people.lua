-- A realm with a full store and captives, for the play scripts of the court.
local begin = OnInternamAffairsEnter.OnInternamAffairsEnter

function OnInternamAffairsEnter.OnInternamAffairsEnter()
    begin()
    local state = GamePublic.Instance.DataManager
    local king = state:GetKingInfo(GamePublic.Instance.CurrentKing)
    for _, item in ipairs({ "铁枪", "长弓", "铁锤", "玉柄拂尘", "涯角枪", "大宛马", "赤兔", "玉佩", "传国玉玺", "遁甲天书",
        "金创药", "盾兵操典", "技·地枪" }) do
        king:ObjectsAdd(item, 2)
    end
    for _, name in ipairs({ "关羽", "张飞", "吕布", "貂蝉", "陈宫" }) do
        local general = state:GetGeneralInfo(name)
        if general and general.King ~= king.Name then
            general.City = king.Citys[0]
            general.Prisoner = king.Name
        end
    end
end
