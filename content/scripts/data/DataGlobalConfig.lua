-- 全局设置. 视口的高为 486, 与 16:9 的窗口形状相同; 旗帜的位置与城相同.
DataGlobalConfig = {
    Data = {
        {
            DesignScreenWidth = "864", DesignScreenHeight = "486",
            MapSizeX = "1920", MapSizeY = "1440",
            IsDebuggingOpen = "false", IsMapEditorMode = "false", IsAssetBundle = "true",
            FontButtonsVSpace = "-110",
            PathShape = "Shape", AnimationSpeed = "0.04", MonthTime = "5",
            Thief = "豪强", TroopFlag = "30",
            FlagOffset1 = "0,0,-1", FlagOffset2 = "0,0,-1", FlagOffset3 = "0,0,-1", FlagOffset4 = "0,0,-1",
            GeneralTypeGreenStart = "600", GeneralTypeRedStart = "800", GeneralTypeStep = "6",
            IsUsePlot = "true",
        },
    },
}
