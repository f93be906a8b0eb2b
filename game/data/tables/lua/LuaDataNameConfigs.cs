namespace Game;

/// <summary>The names of the script tables that hold data. The first four are loaded.</summary>
public static class LuaDataNameConfigs
{
    public static string Battle = "DataBattle";
    public static string Force = "DataForce";
    public static string ResourcePath = "DataResourcePath";
    public static string Language = "DataLanguage";
    public static string Magic = "DataMagic";
    public static string Message = "DataMessage";
    public static string Valdor = "DataValdo";
    public static string Things = "DataThings";
}
