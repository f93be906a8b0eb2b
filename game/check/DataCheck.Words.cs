namespace Game;

// What is wrong, for whoever brings tables in or is about to play them.
public sealed partial class DataCheck
{
    private const int MostFaults = 12;

    /// <summary>The faults of the open data set in its author's words; empty where all is well. The log has all of them.</summary>
    internal static string DescribeFaults()
    {
        var faults = Run();
        if (faults.Count == 0)
            return "";
        Debugging.LogError(string.Join('\n', faults));
        var names = new EntryNames();
        var more = faults.Count > MostFaults ? "\n……其余见日志。" : "";
        return $"表中有 {faults.Count} 处有误：\n{string.Join('\n', faults.Take(MostFaults).Select(Describe))}{more}\n\n请改成已有的名称，或补上缺少的东西。";

        string Describe(DataFault fault) => fault.Table == ReaderLog ? fault.Message
            : string.Join("，", new[] { names.Of(fault.Table.ToUpperInvariant()) ?? fault.Table, fault.Record, EntryNames.OfColumn(fault.Table, fault.Field) }
                .Where(word => word.Length > 0)) + "：" + fault.Message;
    }
}
