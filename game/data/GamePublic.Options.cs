using Engine;

namespace Game;

/// <summary>The player's options. Each has a plain property and a setter that stores it at once.</summary>
public sealed partial class GamePublic
{
    public bool IsWorldMapSpeedUp { get; set; }
    public bool IsSpeedUp { get; set; }
    public bool IsAutoFight { get; set; }
    public bool IsSoldierHalf { get; set; }
    public bool IsSoldierDouble { get; set; }
    public bool IsLevelUp { get; set; }
    public bool IsAddGeneral { get; set; }
    public bool IsSeckill { get; set; }
    public bool IsShowScene { get; set; }
    public bool IsHelper { get; set; }
    public bool IsGeneralStatus { get; set; }
    public bool IsIntellect { get; set; }
    public bool IsBattleSkip { get; set; }
    public bool IsSoldier { get; set; }
    public bool IsAutoSave { get; set; }

    public void SetWorldMapSpeedUp(bool value) => Store("WorldMapSpeedUp", IsWorldMapSpeedUp = value);
    public void SetSpeedUp(bool value) => Store("SpeedUp", IsSpeedUp = value);
    public void SetAutoFight(bool value) => Store("AutoFight", IsAutoFight = value);
    public void SetSoldierHalf(bool value) => Store("SoldierHalf", IsSoldierHalf = value);
    public void SetIsSoldierDouble(bool value) => Store("IsSoldierDouble", IsSoldierDouble = value);
    public void SetIsLevelUp(bool value) => Store("IsLevelUp", IsLevelUp = value);
    public void SetIsAddGeneral(bool value) => Store("IsAddGeneral", IsAddGeneral = value);
    public void SetIsSeckill(bool value) => Store("IsSeckill", IsSeckill = value);
    public void SetIsScene(bool value) => Store("IsShowScene", IsShowScene = value);
    public void SetIsHelper(bool value) => Store("IsHelper", IsHelper = value);
    public void SetIsGeneralStatus(bool value) => Store("IsGeneralStatus", IsGeneralStatus = value);
    public void SetIsIntellect(bool value) => Store("IsIntellect", IsIntellect = value);
    public void SetIsBattleSkip(bool value) => Store("IsBattleSkip", IsBattleSkip = value);
    public void SetIsSoldier(bool value) => Store("IsSoldier", IsSoldier = value);
    public void SetIsAutoSave(bool value) => Store("IsAutoSave", IsAutoSave = value);

    /// <summary>Reads all options, each with its own default.</summary>
    public void GetSetting()
    {
        IsWorldMapSpeedUp = Read("WorldMapSpeedUp", false);
        IsSpeedUp = Read("SpeedUp", false);
        IsAutoFight = Read("AutoFight", false);
        IsSoldierHalf = Read("SoldierHalf", false);
        IsSoldierDouble = Read("IsSoldierDouble", false);
        IsLevelUp = Read("IsLevelUp", true);
        IsAddGeneral = Read("IsAddGeneral", false);
        IsSeckill = Read("IsSeckill", true);
        IsShowScene = Read("IsShowScene", true);
        IsHelper = Read("IsHelper", true);
        IsGeneralStatus = Read("IsGeneralStatus", true);
        IsIntellect = Read("IsIntellect", false);
        IsBattleSkip = Read("IsBattleSkip", true);
        IsSoldier = Read("IsSoldier", false);
        IsAutoSave = Read("IsAutoSave", true);
        LanguageSelect = LanguageType.CN;
    }

    private static bool Read(string key, bool whenMissing) =>
        bool.TryParse(Settings.GetString(key), out var value) ? value : whenMissing;

    private static void Store(string key, bool value)
    {
        Settings.SetString(key, value ? "True" : "False");
        Settings.Save();
    }
}
