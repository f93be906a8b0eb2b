-- 在地图上标出所选君主的城.
local M = module(...)

local chosen = ""

function M.SetCurrentKing(kingName)
    chosen = kingName
    ForceMapUIPanel.ShowPlacesOf(kingName)
end

function M.UnSelectKing(kingName)
    -- 改选另一位君主时, 可能已经先标出了他的城.
    if kingName == chosen then
        ForceMapUIPanel.ShowPlacesOf("")
    end
end
