using Engine;

namespace Game;

/// <summary>The list of saved games: to start, to save and to load.</summary>
public sealed partial class RecordPanel_New : Component
{
    public enum ShowType
    {
        GameStart,
        Save,
        Load,
    }

    public static void Show(ShowType showType)
    {
        if (showType == ShowType.GameStart)
            SelectTimes_New.Show();
    }
}
