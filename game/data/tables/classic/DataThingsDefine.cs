namespace Game;

/// <summary>Constants of the old object system; kept for the scripts, nothing fills them.</summary>
public sealed class DataThingsDefine
{
    public string? TYPE_BASE, TYPE_TROOP, TYPE_FORCE, TYPE_MAJOR;
    public string? DefaultObjectProcess, MajorGeneralWeaponProcess;
    public string? OF_MAN, OF_BOMB;
    public string? OM_ALLOCATE, OM_SETTARGET;
}
