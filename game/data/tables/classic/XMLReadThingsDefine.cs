namespace Game;

/// <summary>Opens the constants of the old object system, for the scripts; none of them is taken over.</summary>
public sealed class XMLReadThingsDefine
{
    public static DataThingsDefine GetData(string path)
    {
        ClassicDocument.Load(path);
        return new DataThingsDefine();
    }
}
