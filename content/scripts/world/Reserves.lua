-- 召援: 点一城而召后方之将, 由近及远, 精锐先行, 先补足其兵; 只走本国之地. 各城留一人.
local M = module(...)

-- 一召至多几人; 不足再召.
local most = 10

-- 由此城走向所召之城, 每步近一城.
local function Route(from, distance)
    local route = MyPathfinding.Instance:GetRoute(from, from)
    while distance[from] > 0 do
        for _, near in ipairs(Realm.Neighbours(from)) do
            if distance[near] == distance[from] - 1 then
                route:AddRange(MyPathfinding.Instance:GetRoute(from, near))
                from = near
                break
            end
        end
    end
    return route
end

-- 后方之城, 近者在前: 不与强邻接壤者.
local function Rear(king, distance)
    local rear = {}
    for _, name in pairs(king.Citys) do
        if (distance[name] or 0) > 0 and Campaign.Threat(king, name) == 0 then
            rear[#rear + 1] = name
        end
    end
    table.sort(rear, function(a, b)
        return distance[a] < distance[b] or distance[a] == distance[b] and a < b
    end)
    return rear
end

local function Send(from, to, num, distance)
    local city, armies = Realm.State():GetCityInfo(from), Realm.State():GetArmyList()
    for i = 0, num - 1 do
        city:Reinforce(Realm.State():GetGeneralInfo(ArmyControl.GetMarchers(city)[i]))
    end
    local known = #armies
    Kings.March(function() ArmyControl.SetArmyMove(from, to, num, ArmyInfo.MostGenerals) end)
    for i = known, #armies - 1 do
        armies[i].ArmyCtrl:SetRoute(Route(from, distance), armies[i].ArmyCtrl.m_runSpeed)
    end
end

-- 玩家召援军往某城.
function M.Call(cityName)
    local king = Realm.State():GetKingInfo(GamePublic.Instance.CurrentKing)
    local distance = Realm.Distances({ cityName }, function(name)
        return Realm.State():GetCityInfo(name).King == king.Name
    end)
    local wanted, sent = math.min(most, Kings.Rooms(king)[cityName]), 0
    for _, name in ipairs(Rear(king, distance)) do
        local city = Realm.State():GetCityInfo(name)
        local num = math.min(wanted - sent, #ArmyControl.GetMarchers(city), city.Generals.Count - 1)
        if num > 0 then
            Send(name, cityName, num, distance)
            sent = sent + num
        end
    end
    local isCutOff = next(distance, next(distance)) == nil and king.Citys.Count > 1
    WorldMapControl.Instance:Mention(sent > 0 and Words.Of("援军启程", Words.Number(sent), cityName)
        or isCutOff and Words.Of("援路断绝", cityName) or Words.Of("无援可召"))
end
