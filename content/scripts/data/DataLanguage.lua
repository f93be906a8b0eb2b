-- 只有脚本使用的文字.
DataLanguage = {
    Data = {
        Yes = { Content = "是" },
        No = { Content = "否" },
    },
}
