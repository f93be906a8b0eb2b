namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class MagicControl
{
    public bool GetIsNoCameraFollow(string magicID)
    {
        if (m_dicMagicObject[magicID]?.GetComponent<MagicItemBase>() is { } magic)
            return magic.IsNoCameraFollow;
        Debugging.LogError("Function: GetIsNoCameraFollow, magicID: " + magicID);
        return false;
    }

    public void LoadConfig() { }

    public void ReduceGeneralSword(int side) => BattleFightPanel_New.Shown?.ReduceGeneralSword(side);
}
