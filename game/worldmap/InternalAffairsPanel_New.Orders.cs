using System.Globalization;
using Engine;

namespace Game;

// The orders of the year: develop or search, send away, execute.
public sealed partial class InternalAffairsPanel_New
{
    private const int GeneralsFound = 168;
    private const int ItemsFound = 169;
    private const int NothingFound = 170;

    private string m_currentGeneralSelect = "";

    /// <summary>Those who are in a city, and not on the march.</summary>
    private static IEnumerable<GeneralInfo> GeneralsAtHome =>
        King.Generals.ToArray().Select(Game.DataManager.GetGeneralInfo).OfType<GeneralInfo>().Where(general => general.City.Length > 0);

    /// <summary>Every general who may act develops his city; the scripts say by how much.</summary>
    private void OnButtonDeveloper()
    {
        var population = new OrderedMap<string, int>();
        var defence = new OrderedMap<string, int>();
        foreach (var general in GeneralsAtHome.Where(general => general.IsActive))
        {
            var city = general.City;
            if (LuaFunctionHelper.CallFunction("DoDevelop.DoDevelop", general.Name) is not [{ } people, { } walls])
                continue;
            population[city] += Utility.GetDataInt(ToText(people));
            defence[city] += Utility.GetDataInt(ToText(walls));
        }
        var lines = population.Select(entry => string.Create(CultureInfo.InvariantCulture,
            $"{Utility.GetLanguageText(entry.Key)}城人口增加了{entry.Value},防御值增加了{defence[entry.Key]}"));
        Report("开发完毕!" + string.Join("; ", lines));
    }

    /// <summary>Every general looks for people and things; the scripts say what he finds.</summary>
    private void OnButtonSearch()
    {
        var generals = new List<string>();
        var items = new List<string>();
        foreach (var general in GeneralsAtHome)
        {
            switch (LuaFunctionHelper.CallFunction("DoSearch.DoSearch", general.Name))
            {
                case [{ } item] when LuaDataManager.Item.Data.ContainsKey(ToText(item)):
                    items.Add(Utility.GetLanguageText(ToText(item)));
                    break;
                case [{ } found, { } isReported] when Game.DataManager.Generals.ContainsKey(ToText(found))
                    && bool.TryParse(ToText(isReported), out var isTold) && isTold:
                    generals.Add(Utility.GetLanguageText(ToText(found)));
                    break;
            }
        }
        var report = "";
        if (generals.Count > 0)
            report += Utility.GetLanguageText(GeneralsFound) + " " + string.Join(",", generals) + ".";
        if (items.Count > 0)
            report += Utility.GetLanguageText(ItemsFound) + " " + string.Join(",", items) + ".";
        Report(report.Length > 0 ? report : Utility.GetLanguageText(NothingFound));
    }

    private void OnButtonFire() => Choose("选择要流放的武将", "是否要流放武将 ", "未");

    private void OnButtonKill() => Choose("选择要斩首的武将", "是否确定要斩首武将 ", "斩");

    /// <summary>Neither the king himself nor those who hold a city can be sent away.</summary>
    private static List<string> GetGenerals() =>
    [
        .. GeneralsAtHome.Where(general => general.Name != Game.CurrentKing
            && Game.DataManager.GetCityInfo(general.City) is { } city && city.Major != general.Name && city.Wise != general.Name)
            .Select(general => general.Name),
    ];

    private void Choose(string title, string question, string fate) => ScrollViewPanel.Show(title, GetGenerals(), name =>
    {
        m_currentGeneralSelect = name;
        MessageBox.Show(question + name, () => Dismiss(m_currentGeneralSelect, fate), null);
    }, (LuaFunction?)null);

    private static void Dismiss(string name, string fate)
    {
        if (Game.DataManager.GetGeneralInfo(name) is not { } general)
            return;
        general.Prisoner = "";
        general.King = "";
        general.City = "";
        general.Status = fate;
    }

    /// <summary>The king tells what came of it; one such order a year.</summary>
    private void Report(string text)
    {
        DialoguePanel.Show(Game.CurrentKing, text, null, false);
        m_rootInternalAffairs.SetActive(false);
        Utility.SetButtonEnable(m_buttonInternalAffairs, false);
    }

    private static string ToText(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
