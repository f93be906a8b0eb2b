using Engine;

namespace Game;

/// <summary>
/// The scenarios of the open mod: a new one begins as a copy, each has a name and a first year, and what is deleted makes the
/// later ones move up.
/// </summary>
public sealed class ModTimesPanel : ModToolView
{
    private const string TemplatePath = "Prefabs/UI/ModEditor/ModTimesPanel";
    private const string m_resourcesPath = "Config/vl02/Valdo_System";
    private const int FirstRow = -25;
    private const int RowStep = 40;

    private static readonly string[] _tables = ["System", "King", "City", "Path", "General"];

    /// <summary>One row of the list.</summary>
    public sealed class TimesItemInfo
    {
        public string Name = "";

        /// <summary>Its place in the list; the scenario's number is one more.</summary>
        public int Index;

        /// <summary>The last row, which adds a scenario.</summary>
        public bool IsNew;
    }

    public SceneObject m_itemRoot = null!;
    public SceneObject m_itemExample = null!;
    public SceneObject m_editNameRoot = null!;
    public InputField m_inputName = null!;
    public InputField m_inputYear = null!;
    public SceneObject m_importFromOldTimeRoot = null!;
    public Text m_importTimesName = null!;
    public SceneObject m_buttonImportTimes = null!;
    public SceneObject m_buttonEditOK = null!;
    public SceneObject m_buttonEditCancel = null!;
    public SceneObject m_buttonOK = null!;
    public SceneObject m_buttonCancel = null!;

    public readonly OrderedMap<SceneObject, TimesItemInfo> m_dicItem = new();
    public TimesItemInfo? m_currentSelect;

    private static List<string> Names => GamePublic.Instance.TimesList;

    public static void Show() => UIManager.Instance.ShowView(TemplatePath);

    public static void DestroyView() => UIManager.Instance.DestroyView(TemplatePath);

    /// <summary>Stages the tables of one scenario as those of another; both are places in the list.</summary>
    public static void CopyTimes(int from, int to)
    {
        foreach (var table in _tables)
            Vl02ToModHandler.AddOrChangeFile(PathOf(to, table), Vl02ToModHandler.GetResourcesBuffer(PathOf(from, table)));
    }

    protected override void OnStart()
    {
        InitView();
        OnClick(m_buttonOK, () =>
        {
            DestroyView();
            ModEditorHelper.SavePack();
        });
        OnClick(m_buttonCancel, DestroyView);
        OnClick(m_buttonEditOK, OnButtonEditOK);
        OnClick(m_buttonEditCancel, () => m_editNameRoot.SetActive(false));
        OnClick(m_buttonImportTimes, () => ScrollViewPanel.Show("选择剧本", Names, name => m_importTimesName.Content = name, (Callback?)null));
    }

    protected override void OnBack()
    {
        if (m_editNameRoot.ActiveSelf)
            m_editNameRoot.SetActive(false);
        else
            DestroyView();
    }

    private static string PathOf(int index, string table) => LuaDataManager.TimesPath(index + 1) + table;

    private void InitView()
    {
        foreach (var row in m_dicItem.Keys)
            row.Destroy();
        m_dicItem.Clear();
        m_editNameRoot.SetActive(false);
        var items = Names.Select((name, index) => new TimesItemInfo { Name = name, Index = index })
            .Append(new TimesItemInfo { Name = "空", Index = Names.Count, IsNew = true }).ToList();
        Utility.ShowList(m_itemRoot, m_itemExample, FirstRow, RowStep, items, OnShowOneItem);
    }

    private void OnShowOneItem(SceneObject row, TimesItemInfo item)
    {
        m_dicItem[row] = item;
        row.Find("BGAdd")!.SetActive(item.IsNew);
        row.Find("BGDelete")!.SetActive(!item.IsNew);
        Utility.SetText(row.Find("TimesName")!, item.Name);
        OnClick(row.Find("TimesName"), () => Edit(item));
        OnClick(row.Find("BGDelete/ButtonDelete"), () => Delete(item));
        OnClick(row.Find("BGAdd/ButtonAdd"), () => Edit(item));
    }

    // ---- names and years

    private void Edit(TimesItemInfo item)
    {
        m_currentSelect = item;
        m_editNameRoot.SetActive(true);
        m_importFromOldTimeRoot.SetActive(item.IsNew);
        LuaDataManager.TimesSystem = item.IsNew ? new DataTimesSystem() : XMLReadTimesSystem.GetData(PathOf(item.Index, "System"));
        if (!item.IsNew)
            m_inputName.Content = item.Name;
        m_inputYear.Content = item.IsNew ? "0" : LuaDataManager.TimesSystem.YEAR ?? "";
    }

    private void OnButtonEditOK()
    {
        var item = m_currentSelect!;
        var source = Names.IndexOf(m_importTimesName.Content);
        var problem = m_inputName.Content.Length == 0 ? "剧本名称不能为空!"
            : m_inputYear.Content.Length == 0 ? "时间不能为空!"
            : item.IsNew && source < 0 ? "请选择一个旧剧本数据!"
            : m_inputName.Content.Contains(',') ? "剧本名称不能含有逗号!"
            : null;
        if (problem is not null)
        {
            MessageBox.Show(problem);
            return;
        }
        if (item.IsNew)
        {
            Names.Add(m_inputName.Content);
            CopyTimes(source, item.Index);
        }
        else
        {
            Names[item.Index] = m_inputName.Content;
        }
        SaveYear();
        InitView();
        SaveTimesName();
        ModEditorHelper.SavePack();
    }

    /// <summary>Stages the scenario's header.</summary>
    private void SaveYear()
    {
        var header = LuaDataManager.TimesSystem;
        ModEditorHelper.StageInnerText(PathOf(m_currentSelect!.Index, "System"), new ModRecord
        {
            ["TIME"] = header.TIME ?? "",
            ["YEAR"] = m_inputYear.Content,
            ["TotalKing"] = header.TotalKing ?? "",
            ["TotalGeneral"] = header.TotalGeneral ?? "",
            ["TotalCity"] = header.TotalCity ?? "",
        });
    }

    /// <summary>Stages the list of scenarios.</summary>
    private static void SaveTimesName()
    {
        var system = LuaDataManager.ValdorSystem;
        var list = new ModRecord
        {
            ["TotalTimes"] = system.TotalTimes ?? "",
            ["TotalGeneralType"] = system.TotalGeneralType ?? "",
            ["TotalThings"] = system.TotalThings ?? "",
            ["FontDirectory"] = system.FontDirectory ?? "",
            ["DefaultFont"] = system.DefaultFont ?? "",
            ["TotalForce"] = system.TotalForce ?? "",
        };
        for (var i = 1; i <= Names.Count; i++)
            list[$"Times{i:D2}"] = $"Times{i}.INI, {Names[i - 1]}";
        ModEditorHelper.StageInnerText(m_resourcesPath, list);
    }

    // ---- deleting

    private void Delete(TimesItemInfo item)
    {
        if (Names.Count == 1)
            MessageBox.Show("不能全部删除数据!");
        else if (!item.IsNew)
            MessageBox.Show("确定要删除剧本吗?", () => OnDeleteTimes(item.Index), null);
    }

    private void OnDeleteTimes(int index)
    {
        var last = Names.Count - 1;
        RemoveTables(index);
        for (var place = index; place < last; place++)
            CopyTimes(place + 1, place);
        if (index < last)
            RemoveTables(last);
        Names.RemoveAt(index);
        InitView();
        SaveTimesName();
        ModEditorHelper.SavePack();
    }

    private static void RemoveTables(int index)
    {
        foreach (var table in _tables)
            Vl02ToModHandler.DeleteAssets(PathOf(index, table));
    }
}
