using System.Collections;
using Engine;

namespace Game;

/// <summary>Casts other magics one after the other.</summary>
/// <param name="chain">Their numbers, each with the seconds before it.</param>
public abstract class ChainMagic(params (float Pause, string MagicID)[] chain) : MagicItemBase
{
    protected virtual IEnumerable<(float Pause, string MagicID)> Chain => chain;

    public override void OnMoveToGeneralFinish() => StartTask(UpdateEnum());

    private IEnumerator UpdateEnum()
    {
        foreach (var (pause, magicID) in Chain)
        {
            yield return Wait.Seconds(pause);
            MagicControl.Instance.SetMagic(magicID, Side);
        }
        UnInitialize();
    }
}
