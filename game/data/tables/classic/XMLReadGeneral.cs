using System.Xml.Linq;
using Engine;

namespace Game;

/// <summary>The generals of a scenario.</summary>
public sealed class XMLReadGeneral(string path = "")
    : ClassicTable<DataGeneral>(path, record => record.NAME, "武将名字不存在! key: ", named: true)
{
    /// <summary>A general whose soldier type does not exist leads a random one.</summary>
    protected override void Complete(DataGeneral record, XElement element, int place)
    {
        var types = LuaDataManager.Force.Data;
        if (types.ContainsKey(record.UseForce))
            return;
        record.UseForce = types.Count == 0 ? "" : (string)types.ElementAt(Rng.Range(0, types.Count)).Key;
        record.Force = record.UseForce;
    }
}
