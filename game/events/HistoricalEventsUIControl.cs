using Engine;

namespace Game;

/// <summary>The editor of historical events.</summary>
public sealed partial class HistoricalEventsUIControl : Component
{
    public static void Show() => ModEditorPanel.Show();
}
