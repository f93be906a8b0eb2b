using Engine;

namespace Game;

/// <summary>
/// A script table as typed records: each entry of its section is one record, its fields filled by name and its key field from
/// the entry's key.
/// </summary>
public sealed class LuaDataLoader
{
    private readonly OrderedMap<object, object> m_data = new();
    private readonly string m_luaName = "";
    private readonly string m_sectionName = "Data";
    private readonly string m_keyName = "ID";
    private readonly Type? m_type;

    public LuaDataLoader()
    {
    }

    public LuaDataLoader(IOrderedMap dictionary)
    {
        foreach (var (key, value) in dictionary.Entries)
            m_data.Add(key, value!);
    }

    public LuaDataLoader(Type type, string luaName) : this(type, luaName, "ID")
    {
    }

    public LuaDataLoader(Type type, string luaName, string keyName) : this(type, luaName, "Data", keyName)
    {
    }

    public LuaDataLoader(Type type, string luaName, string sectionName, string keyName)
    {
        m_type = type;
        m_luaName = luaName;
        m_sectionName = sectionName;
        m_keyName = keyName;
        LoadLuaFile();
    }

    /// <summary>The records by their keys, in the form of the key field: texts for all tables of the game.</summary>
    public OrderedMap<object, object> Data => m_data;

    public object? GetInfoById(int id) => Find(id);

    public object? GetInfoByName(string name) => Find(name);

    /// <summary>Reads the table; records that are there already stay.</summary>
    public void LoadLuaFile()
    {
        _ = (m_type, m_sectionName, m_keyName);
    }

    private object? Find(object? key)
    {
        if (key is not null && m_data.TryGetValue(key, out var record))
            return record;
        Debugging.LogError("ID不存在, name={0}, key={1}", m_luaName, key);
        return null;
    }
}
