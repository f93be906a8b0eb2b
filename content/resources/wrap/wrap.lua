-- Names that older scripts use for parts of today's language.
unpack = table.unpack
loadstring = load
function table.getn(t) return #t end

-- What the game asks the scripts for by name.
LuaFunctionHelper = {}

-- One element of a data table: _G[tableName][sectionName][index]. The table's name may have dots.
function LuaFunctionHelper.GetLuaTable(tableName, sectionName, index)
    local found = _G
    for name in tableName:gmatch("[^.]+") do
        found = found and found[name]
    end
    local section = found and found[sectionName]
    return section and section[index]
end

function LuaFunctionHelper.GetLuaValue(name)
    return _G[name]
end
