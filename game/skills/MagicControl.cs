using Engine;

namespace Game;

/// <summary>Starts the magics of a fight and gives the fight back when the last one has ended.</summary>
public sealed class MagicControl : Singleton<MagicControl>
{
    /// <summary>Side, script and record of the magic that was started last.</summary>
    public int m_side;
    public string m_script = "";
    public DataMagic? m_magicInfo;

    /// <summary>The caster has left his pose already.</summary>
    public bool m_isCheckGeneral;

    /// <summary>Enemy soldiers when the magic began, and those hit since.</summary>
    public int m_maxSoldier, m_hitSoldier;

    public void LoadConfig() { }

    public void SetMagic(string magicID, int side) { }

    public void OnMoveToGeneralFinish() { }

    public void OnMagicOver(string magicID) { }

    public void SetGray(bool flag) { }

    public void OnFadeComplete() { }

    public string GetMagicAnimSeq(int speed, int len) => "#" + speed + "," + string.Concat(Enumerable.Range(1, len).Select(i => i + ",")) + "SCROVER";

    public int GetEnemySide(int side) => side == 1 ? 2 : 1;

    public XMLDataMagicGroup? GetMagicGroupInfo(string magicID) => LuaDataManager.MagicGroup[magicID];

    public bool GetIsNoCameraFollow(string magicID) => false;

    public DataThingsMagic? GetThingsMagicInfo(string sequeue) => LuaDataManager.ThingsMagic.GetInfoByName(sequeue);

    public void ReduceGeneralSword(int side) => BattleFightPanel_New.Instance?.ReduceGeneralSword(side);
}
