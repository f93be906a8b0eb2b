-- 寻访: 一将在所驻之城走访一年. 得人则返回其名与是否来投, 得物则返回物名, 无所得则不返回.
local M = module(...)

function M.DoSearch(generalName)
    local general = Realm.State():GetGeneralInfo(generalName)
    if not Realm.Chance(12 + math.floor(general.Intellect / 6)) then
        return nil
    end
    local found = Realm.Pick(Finds.People({ general.City }))
    if found and Realm.Chance(60) then
        local person = Realm.State():GetGeneralInfo(found)
        local isWon = Realm.Chance(40 + math.floor(general.Intellect / 2) - 4 * person.Constancy)
        if isWon then
            Finds.Recruit(general.King, found)
        end
        return found, tostring(isWon)
    end
    local item = Finds.Item()
    Realm.State():GetKingInfo(general.King):ObjectsAdd(item)
    return item
end
