-- 在地图上标出所选君主的城.
local M = module(...)

function M.SetCurrentKing(kingName)
    ForceMapUIPanel.ShowPlacesOf(kingName)
end

function M.UnSelectKing(kingName)
    ForceMapUIPanel.ShowPlacesOf("")
end
