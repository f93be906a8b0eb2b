-- 溃军: 手下几无兵卒, 将皆力竭或所往之城守得住, 便不再四处叩城. 有路可归则归; 无路可归者, 豪强之众散归乡里, 各路诸侯皆可寻访, 诸侯之将则束手就擒,
-- 玩家之将潜行归国.
local M = module(...)

-- 其力不及守军几分之一; 诸侯之军每将所剩不过几人, 便与无兵同.
local hopeless, remnant = 4, 10

-- 每将所剩不过此数, 便不再开战.
local handful = 5

-- 玩家之军, 只在溃逃之时, 或一战方罢而兵卒殆尽之时, 不敌所往之城.
local victorious, fleeing = 2, 3

-- 兵卒殆尽.
function M.IsBare(generals)
    local soldiers, count = 0, 0
    for _, name in pairs(generals) do
        soldiers, count = soldiers + Realm.State():GetGeneralInfo(name).SoldierNum, count + 1
    end
    return soldiers <= handful * count
end

local function IsSpent(army)
    for _, name in pairs(army.Generals) do
        if not Kings.IsExhausted(Realm.State():GetGeneralInfo(name)) then
            return false
        end
    end
    return true
end

-- 守军之力超过几倍.
local function IsOutmatched(army, goal, times)
    return times * Forecast.TotalPower(army.Generals) < Forecast.TotalPower(goal.Generals)
end

local function IsLost(army)
    local goal = Realm.State():GetCityInfo(army.CityTo)
    if army.IsGone or not goal or goal.King == "" or goal.King == army.King then
        return false
    elseif Player.Is(army.King) then
        return army.State == fleeing or army.State == victorious and M.IsBare(army.Generals) and IsOutmatched(army, goal, 1)
    elseif army.SoldierNum > (army.King == GlobalConfig.Data.Thief and 0 or remnant * army.Generals.Count) then
        return false
    end
    return army.King == GlobalConfig.Data.Thief and army.Prisons.Count == 0
        or DataManager.IsLord(goal.King) and goal.Generals.Count > 0
            and (M.IsBare(army.Generals) or IsSpent(army) or IsOutmatched(army, goal, hopeless))
end

-- 最近的本国之城, 途中不经敌境; 来路与去路皆断则无.
local function Home(army)
    local function IsOpen(name)
        local owner = Realm.State():GetCityInfo(name).King
        return owner == "" or owner == army.King or GamePublic.Instance:CheckIsAlliance(owner, army.King)
    end
    local ends = {}
    for _, name in ipairs({ army.CityFrom, army.CityTo }) do
        ends[#ends + 1] = Realm.State():GetCityInfo(name) and IsOpen(name) and name or nil
    end
    local distance, home = Realm.Distances(ends, IsOpen), nil
    for _, name in pairs(Realm.State():GetKingInfo(army.King).Citys) do
        if distance[name] and (not home or distance[name] < distance[home]) then
            home = name
        end
    end
    return home
end

-- 众将各自散去: 归乡里, 或潜归其主.
local function Scatter(army, king)
    local generals, captives = Realm.Copy(army.Generals), Realm.Copy(army.Prisons)
    army.Generals:Clear()
    army.Prisons:Clear()
    Realm.State():RemoveArmy(army)
    for _, name in ipairs(generals) do
        Realm.State():GetGeneralInfo(name):JoinToTheKing(king)
    end
    for _, name in ipairs(captives) do
        Realm.State():GetGeneralInfo(name):JoinToTheKing("")
    end
end

-- 为所往之城的守军所擒.
local function Yield(army, cityName)
    local captor = Realm.State():GetCityInfo(cityName).King
    for _, name in ipairs(Realm.Copy(army.Generals)) do
        Realm.State():GetGeneralInfo(name).Prisoner = captor
    end
    ArmyControl.WarResult(army, cityName, false)
end

-- 若是玩家之城, 便说一声; 其主亲来, 自有一番话说, 说完方降.
local function Surrender(army)
    local cityName = army.CityTo
    if not Player.Is(Realm.State():GetCityInfo(cityName).King) then
        Yield(army, cityName)
    elseif Realm.Contains(army.Generals, army.King) then
        Utility.ShowSingleWord(army.King, Words.Of("穷途请降"), Vector3(0, 0, 0), function()
            Yield(army, cityName)
        end)
    else
        WorldMapControl.Instance:Mention(Words.Of("溃军就擒", Words.List(Realm.Copy(army.Generals), "将"), cityName))
        Yield(army, cityName)
    end
end

-- 玩家之军四面皆敌, 众将潜行归国; 国已无城, 或君主在军中, 则听其自便.
local function SlipAway(army)
    if Player.King().Citys.Count > 0 and not Realm.Contains(army.Generals, army.King) then
        WorldMapControl.Instance:Mention(Words.Of("潜行归国", Words.List(Realm.Copy(army.Generals), "将")))
        Scatter(army, army.King)
    end
end

function M.Disperse()
    -- 岁末之言未毕, 不可打断.
    if GamePublic.Instance.CurrentMonth > 12 then
        return
    end
    for _, army in ipairs(Realm.Copy(Realm.State():GetArmyList())) do
        if IsLost(army) then
            local home = army.King ~= GlobalConfig.Data.Thief and Home(army)
            if home then
                if Player.Is(army.King) and army.State == victorious then
                    WorldMapControl.Instance:Mention(Words.Of("力尽回师", army.Major, home))
                end
                army.ArmyCtrl:MoveToCity(home)
            elseif army.King == GlobalConfig.Data.Thief then
                Scatter(army, "")
            elseif Player.Is(army.King) then
                if army.State == fleeing then
                    SlipAway(army)
                end
            else
                Surrender(army)
            end
        end
    end
end
