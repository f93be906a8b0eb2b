-- 军师: 新局之初指点一次, 每年岁末回报一次. 选项"军师指点"可免.
local M = module(...)

-- 智力最高的麾下之将; 只有君主一人时便无人可说.
function M.Find(king)
    return Realm.Best(king.Generals, function(general)
        return general.Name ~= king.Name and general.Intellect
    end)
end

-- 军师开口: 画像在侧, 众人说完才轮到他. 选项关闭, 身在秘境, 或无人可说时不言.
local function Say(words)
    local game = GamePublic.Instance
    local king = Realm.State():GetKingInfo(game.CurrentKing)
    local adviser = king and game.IsHelper and game.FuBenID == 0 and M.Find(king)
    if adviser and words ~= "" then
        Utility.AfterTalks(function()
            DialogueControl.ShowSingleWord(adviser.Name, words)
        end)
    end
end

-- 每局只做一次之事: 头一回为真, 随局记下.
local function IsFirstTime(what)
    local notes = GamePublic.Instance.Notes
    local isFirst = not notes:ContainsKey(what)
    notes[what] = 1
    return isFirst
end

function M.Greet()
    local game = GamePublic.Instance
    if game.IsFirstEnter and IsFirstTime("军师见礼") then
        Say(Words.Of("军师见礼"))
        M.Remind()
    end
    if not game.IsFirstEnter and IsFirstTime("军师说募兵") then
        Say(Words.Of("军师说募兵"))
    end
    if game.CurrentYear % 5 == 0 and IsFirstTime("军师说比武") then
        Say(Words.Of("军师说比武"))
    end
    if not game.IsFirstEnter and game.ListGod.Count > 0 and game.CurrentYear % 3 == 0 and IsFirstTime("军师说神君") then
        Say(Words.Of("军师说神君"))
    end
end

-- 初入秘境: 军师不在身边, 主将自语所求为何, 何物带不回去.
function M.Explore()
    local game = GamePublic.Instance
    if game.FuBenID ~= 0 and game.IsHelper and IsFirstTime("秘境见闻") then
        Utility.AfterTalks(function()
            DialogueControl.ShowSingleWord(game.CurrentKing, Words.Of("秘境见闻"))
        end)
    end
end

-- 名字以顿号相连, 多则从略.
local function Names(list, measure)
    if #list > 4 then
        return table.concat(list, "、", 1, 3) .. "等" .. #list .. measure
    end
    return table.concat(list, "、")
end

-- 去年得失. 手中之城随局记下, 以便明年再比.
local function Changes(king)
    local notes, won, lost = GamePublic.Instance.Notes, {}, {}
    local isFirst = IsFirstTime("军师记城")
    for _, name in ipairs(Realm.Copy(Realm.State():GetCityList())) do
        local key = "有城" .. name
        local isOwn = Realm.Contains(king.Citys, name)
        if isOwn and not notes:ContainsKey(key) then
            won[#won + 1] = name
            notes[key] = 1
        elseif not isOwn and notes:ContainsKey(key) then
            local owner = Realm.State():GetCityInfo(name).King
            lost[#lost + 1] = name .. (owner ~= "" and "（今属" .. owner .. "）" or "（已弃守）")
            notes:Remove(key)
        end
    end
    if isFirst then
        return ""
    end
    if #won == 0 and #lost == 0 then
        return "去年疆界如旧。"
    end
    local words = #won > 0 and "我军新得" .. Names(won, "城") or ""
    if #lost > 0 then
        words = words .. (words ~= "" and "，" or "") .. "失了" .. Names(lost, "城")
    end
    return "去年" .. words .. "。"
end

-- 去年诸侯的兴亡: 谁失了位, 谁新立. 在位者也随局记下.
local function Thrones()
    local notes, gone, new = GamePublic.Instance.Notes, {}, {}
    local isFirst = IsFirstTime("军师记国")
    local reigning = Realm.Copy(Realm.State():GetKingList())
    for _, name in ipairs(Realm.Copy(Realm.State():GetGeneralList())) do
        local key, reigns = "有国" .. name, Realm.Contains(reigning, name)
        if reigns and not notes:ContainsKey(key) then
            new[#new + 1] = name
            notes[key] = 1
        elseif not reigns and notes:ContainsKey(key) then
            gone[#gone + 1] = name
            notes:Remove(key)
        end
    end
    if isFirst or #gone + #new == 0 then
        return ""
    end
    return "天下诸侯，" .. (#gone > 0 and Names(gone, "人") .. "失位" or "") .. (#gone > 0 and #new > 0 and "，" or "")
        .. (#new > 0 and Names(new, "人") .. "新立" or "") .. "。"
end

-- 接壤之国中兵力最盛者; 有盟约的不算.
local function Threat(king)
    local strongest, most = nil, 0
    local _, names = Diplomacy.Neighbours(king)
    for _, name in ipairs(names) do
        local other = Realm.State():GetKingInfo(name)
        if not king:CheckIsAlliance(name) and other.TotalSoldier > most then
            strongest, most = other, other.TotalSoldier
        end
    end
    if not strongest then
        return "四境暂无强敌。"
    end
    local measure = most > 1.5 * king.TotalSoldier and "兵多于我，须严加防备" or most > king.TotalSoldier / 2 and "与我相当" or "尚不足惧"
    return "邻国以" .. strongest.Name .. "最强，" .. measure .. "。"
end

local function Promises(king)
    -- 同年期满者并作一句, 久者在前.
    local words, told, allies, longest = "", {}, {}, 0
    for i = 0, king.Alliance.Count - 1 do
        local ally, years = king.Alliance[i], king.AllianceTime[i]
        if not told[ally] then
            told[ally] = true
            allies[years] = allies[years] or {}
            table.insert(allies[years], ally)
            longest = math.max(longest, years)
        end
    end
    for years = longest, 1, -1 do
        if allies[years] then
            words = words .. "与" .. Names(allies[years], "国") .. "之盟" .. (years > 1 and "尚有" .. years .. "年。" or "今岁期满。")
        end
    end
    if longest == 0 then
        words = "我方尚无盟友。"
    end
    local enemies = {}
    for _, name in ipairs(Realm.Copy(king.Enemy)) do
        if not told[name] and Realm.State():GetKingInfo(name) then
            told[name] = true
            enemies[#enemies + 1] = name
        end
    end
    return words .. (#enemies > 0 and "我方已约定共讨" .. Names(enemies, "国") .. "。" or "")
end

-- 诸将缺兵而城中有预备兵可补时, 提一句怎么补.
local function Ranks(king)
    local open = 0
    for _, name in ipairs(Realm.Copy(king.Citys)) do
        local city, missing = Realm.State():GetCityInfo(name), 0
        for _, member in ipairs(Realm.Copy(city.Generals)) do
            local general = Realm.State():GetGeneralInfo(member)
            missing = missing + general.SoldierNumMax - general.SoldierNum
        end
        open = open + math.min(missing, city.Reservist)
    end
    return open >= 100 and "诸将缺兵" .. math.floor(open) .. "，点城“出征”便可补。" or ""
end

-- 岁末回报: 得失, 强邻, 盟约. 头一年无可比者, 只记不言, 见礼时自会说起.
function M.Report()
    local king = Realm.State():GetKingInfo(GamePublic.Instance.CurrentKing)
    if not king or GamePublic.Instance.FuBenID ~= 0 then
        return
    end
    local changes, thrones = Changes(king), Thrones()
    if changes ~= "" then
        Say(changes .. thrones .. Threat(king) .. Promises(king) .. Ranks(king))
    end
end

-- 初临其位, 或读档归来: 先说强邻与盟约, 免得不知身在何局.
function M.Remind()
    local king = Realm.State():GetKingInfo(GamePublic.Instance.CurrentKing)
    if king and GamePublic.Instance.FuBenID == 0 then
        Say(Threat(king) .. Promises(king) .. Ranks(king))
    end
end
