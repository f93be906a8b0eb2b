namespace Game;

// What only scripts and templates call, ours or those of data sets.
public static partial class LuaDataManager
{
    public static DataThingsSystem? ThingsSystem;
    public static DataThingsDefine? ThingsDefine;
}
