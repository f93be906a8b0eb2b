-- 天下图上标出所选君主的城.
local M = module(...)

local view = "Prefabs/UI/ForceMap"
local width, height = 640, 480

-- 各城的标记; 每次开图重置.
local marks = nil

function M.Reset()
    marks = nil
end

local function Build()
    local map = UIManager.Instance:GetView(view)
    local root = map:FindDeep("m_mapRoot")
    local settings = GlobalConfig.Data
    marks = {
        own = map:FindDeep("m_cityExample"):GetComponent(Image).Sprite,
        other = map:FindDeep("m_pointExample"):GetComponent(Image).Sprite,
    }
    map:FindDeep("m_mapPicture"):GetComponent(Image).Sprite = WorldMapControl.Instance:GetWorldMapSprite()
    for name, city in pairs(GamePublic.Instance.DataManager.Citys) do
        local example = map:FindDeep(city.Rate > 1 and "m_cityExample" or "m_pointExample")
        local mark = Utility.AddChild(root, example)
        mark.LocalScale = example.LocalScale
        mark.LocalPosition = Vector3(city.Pos.X * width / settings.MapSizeX, city.Pos.Y * height / settings.MapSizeY, 0)
        mark:SetActive(not city.IsHide)
        marks[name] = mark:GetComponent(Image)
        marks[name].Sprite = marks.other
    end
end

local function Mark(kingName, sprite)
    if marks == nil then
        Build()
    end
    for _, city in pairs(GamePublic.Instance.DataManager:GetKingInfo(kingName).Citys) do
        marks[city].Sprite = marks[sprite]
    end
end

function M.SetCurrentKing(kingName)
    Mark(kingName, "own")
end

function M.UnSelectKing(kingName)
    Mark(kingName, "other")
end
