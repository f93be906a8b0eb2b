using System.Xml.Linq;

namespace Game;

// The events of a scenario, and the copies of a pack that nobody has to think of.
public static partial class ModEditorHelper
{
    /// <summary>Makes the events at hand those of a scenario; the first has the number 1. The callback comes when the pack is written.</summary>
    public static void SaveSystemHistoryEvents(int index, Action? onSaved = null)
    {
        StageEvents(index, HistoricalEventsManager.Instance.m_listEvent);
        SavePack(onSaved);
    }

    /// <summary>Stages the events of a scenario for the next save of the pack.</summary>
    internal static void StageEvents(int index, List<HistoricalEventsDefine.Data> events) =>
        StageBytes(EventFormat.TablePath(index), ToBytes(ToXml(events), isDeclared: false));

    /// <summary>Events as their entry of the pack holds them.</summary>
    internal static XElement ToXml(List<HistoricalEventsDefine.Data> events)
    {
        var root = new XElement("GameRecord");
        foreach (var happening in events)
        {
            var element = new XElement("HistoryEvents");
            HistoricalEventsManager.Instance.SaveEvents(happening, element);
            root.Add(element);
        }
        return root;
    }

    /// <summary>
    /// Keeps one untouched pack of each version: a copy when the mod is first edited, and the old file itself when the program
    /// replaces it by a newer one, if the player keeps backups at all.
    /// </summary>
    public static void AutoBackup(bool isEditor, int version)
    {
        if (!isEditor && !Directory.Exists(ModBackup.BackupDir))
            return;
        var name = (isEditor ? "原始资源备份 V" : "自动更新备份 V") + version.ToString();
        var backup = ModBackup.BackupDir + "/" + name;
        if (File.Exists(backup))
            return;
        if (!isEditor)
        {
            File.Move(Vl02ToModHandler.FullPakPath, backup);
            return;
        }
        ModBackup.Make(name);
        MessageBox.Show("已自动备份原始资源, 修改过程中请及时备份, 以免数据损坏丢失!");
    }
}
