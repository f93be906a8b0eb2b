-- 离间与招降之计: 选一国, 选一将, 以本国最智者为使.
local M = module(...)

local titles = { Divide = "离间谁？疏者居前", Surrender = "招降谁？疏者居前" }

-- 使者: 今年尚未出使的最智者.
local function Envoy(king)
    return Realm.Best(king.Generals, function(general)
        return general.Name ~= king.Name and general.IsActive and general.City ~= "" and general.Intellect
    end)
end

local function Say(king, words)
    DialogueControl.ShowSingleWord(king.Name, words)
end

-- 他国之将, 忠诚低者在前; 君主不在其中.
local function Targets(king)
    local targets = {}
    for _, name in pairs(king.Generals) do
        if name ~= king.Name and Realm.State():GetGeneralInfo(name).City ~= "" then
            targets[#targets + 1] = name
        end
    end
    table.sort(targets, function(a, b)
        local first, second = Realm.State():GetGeneralInfo(a).Loyal, Realm.State():GetGeneralInfo(b).Loyal
        return first < second or first == second and a < b
    end)
    return targets
end

-- 离间: 成则忠诚大减.
function M.Divide(envoy, target)
    if Realm.Chance(40 + math.floor((envoy.Intellect - target.Intellect) / 2) - 3 * target.Constancy) then
        local loss = 8 + Utility.RandomInt(0, math.floor(envoy.Intellect / 8) + 1)
        target.Loyal = target.Loyal - loss
        return Words.Of("离间成", target.Name)
    end
    return Words.Of("离间不成", target.Name)
end

-- 招降: 忠诚七十以上者难动.
function M.Surrender(envoy, target, kingName)
    local chance = 70 - target.Loyal - 2 * target.Constancy + math.floor((envoy.Intellect - target.Intellect) / 3)
    if Realm.Chance(chance) then
        target:ChangeTheKing(kingName)
        target.Loyal = 70
        return Words.Of("招降成", target.Name)
    end
    return Words.Of("招降不成", target.Name)
end

function M.Initialize(plot)
    local king = Realm.State():GetKingInfo(GamePublic.Instance.CurrentKing)
    local envoy = Envoy(king)
    if not envoy then
        Say(king, Words.Of("无人可遣"))
        return
    end
    local kings = {}
    for _, name in pairs(Realm.State():GetKingList()) do
        if name ~= king.Name then
            kings[#kings + 1] = name
        end
    end
    ScrollViewPanel.Show("向何国用计？", kings, nil, function(kingName)
        ScrollViewPanel.Show(titles[plot], Targets(Realm.State():GetKingInfo(kingName)), nil, function(name)
            envoy.IsActive = false
            Say(king, M[plot](envoy, Realm.State():GetGeneralInfo(name), king.Name))
        end)
    end)
end
