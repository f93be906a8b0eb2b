-- 脚本所说的话都在 Config/vl02/Message 之中, 模组可改. 余下的参数依次填入 %s 处.
local M = module(...)

function M.Of(name, ...)
    return string.format(LuaDataManager.Message:GetInfoByName(name).Value, ...)
end
