-- 启动完成后进入的第一个画面. 调试时可改为 "WorldMapScene" 等, 直接进入第一个剧本.
EnterScene = {}

function EnterScene.EnterScene()
    return "StartMenuScene"
end
