using System.Collections;
using Engine;

namespace Game;

/// <summary>Casts three magics one after the other.</summary>
public sealed class Magic610 : MagicItemBase
{
    private readonly string m_magicID1 = "96", m_magicID2 = "102", m_magicID3 = "78";

    public override void OnMoveToGeneralFinish() => StartTask(UpdateEnum());

    private IEnumerator UpdateEnum()
    {
        yield return Wait.Seconds(0.3f);
        CreateMagic(m_magicID1);
        yield return Wait.Seconds(0.5f);
        CreateMagic(m_magicID2);
        yield return Wait.Seconds(2);
        CreateMagic(m_magicID3);
        UnInitialize();
    }

    private void CreateMagic(string magicID) => MagicControl.Instance.SetMagic(magicID, Side);
}
