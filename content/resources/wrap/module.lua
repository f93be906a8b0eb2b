-- module(...) at the top of a script gives the global table that carries the script's name, to fill it with functions:
--     local M = module(...)
--     function M.OnEnter() ... end
-- A table that is there already is filled further, so a data set's script can replace single functions of the game's own.
-- Where a class of the game has the same name, its members stay in reach through the table.
function module(name)
    local found = rawget(_G, name)
    if type(found) ~= "table" then
        found = {}
        _G[name] = found
    end
    return found
end

-- A file that begins with module(..., package.seeall) writes its globals into its own table and still sees all others.
package = { seeall = true }

function modulescope(name)
    local own = module(name)
    return setmetatable({}, {
        __newindex = own,
        __index = function(_, key)
            local value = rawget(own, key)
            if value == nil then
                return _G[key]
            end
            return value
        end,
    })
end
