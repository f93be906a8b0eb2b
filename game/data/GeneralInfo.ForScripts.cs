namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class GeneralInfo
{
    /// <summary>Raises him to a level; never lowers him.</summary>
    public void SetLevel(int lv)
    {
        lv = Math.Clamp(lv, 0, m_maxLevel);
        if (lv <= Level)
            return;
        AddLevelUp(lv - Level);
        Experience = GetLevelExperience(Level);
    }
}
