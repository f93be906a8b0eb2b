using System.Collections;
using Engine;

namespace Game;

/// <summary>Casts up to three magics of a data set's own choice one after the other.</summary>
public sealed class MagicGroup : MagicItemBase
{
    /// <summary>Seconds before each of them.</summary>
    private static readonly float[] _pauses = [0.3f, 0.5f, 1];

    private XMLDataMagicGroup? m_dataMagicGroup;

    public override void Init(string magicID, int side)
    {
        base.Init(magicID, side);
        m_dataMagicGroup = MagicControl.Instance.GetMagicGroupInfo(magicID);
    }

    public override void OnMoveToGeneralFinish() => StartTask(UpdateEnum());

    private IEnumerator UpdateEnum()
    {
        var magics = m_dataMagicGroup?.Group ?? [];
        for (var i = 0; i < Math.Min(magics.Length, _pauses.Length); i++)
        {
            // An empty first place is passed over, a later one ends the group.
            if (i > 0 && magics[i].Length == 0)
                break;
            yield return Wait.Seconds(_pauses[i]);
            MagicControl.Instance.SetMagic(magics[i], Side);
        }
        UnInitialize();
    }
}
