-- 流火: 敌将身边三度起火. 技能表中 SCRIPT 写本文件之名.
local M = module(...)

local pause, times, range = 20, 3, 120 -- 隔多少帧, 起几次, 烧多宽

local magic, side, frame

function M.Initialize(casterSide, magicID)
    magic, side, frame = tostring(magicID), casterSide, 0
end

function M.Update()
    frame = frame + 1
    if frame % pause ~= 0 or frame > pause * times then
        return
    end
    local war = WarControl.Instance
    local enemy = side == 1 and war.rightGeneral or war.leftGeneral
    local damage = math.floor(tonumber(LuaDataManager.Magic:GetInfoByName(magic).ATTACK) / times)
    war:OnMagicHitChecking(side, damage, enemy.EntityObject.LocalPosition, range, false)
    if frame == pause * times then
        MagicControl.Instance:OnMagicOver(magic)
    end
end
