-- 名字太长的武将在狭窄的地方显示的简称.
DataGeneralShortName = {
    Data = {
        ["木鹿大王"] = { ShortName = "木鹿" },
        ["朵思大王"] = { ShortName = "朵思" },
        ["北宫伯玉"] = { ShortName = "伯玉" },
    },
}
