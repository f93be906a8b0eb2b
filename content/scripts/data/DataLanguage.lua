-- 只供脚本取用的文字.
DataLanguage = {
    Data = {
        Yes = { Content = "是" },
        No = { Content = "否" },
    },
}
