using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>The player gets an item, but none of the great ones.</summary>
public sealed class HEThingAwardPanel : HEPanel
{
    private const int MostCost = 19;

    public SceneObject m_buttonName = null!;
    public Text m_textName = null!;

    private ThingAwardData Data => m_data.ThingAwardData!;

    protected override Field[] Fields => [new(m_buttonName, m_textName, Data.Name, Awards)];

    protected override string? Fault => IsSet(Data.Name) ? null : BothMissing;

    /// <summary>What an item is worth as an award.</summary>
    public static int GetCost(string itemName) => ShopUIControl.GetCost(itemName);

    private static List<string> Awards() => [.. EventChoices.Equipment().Where(name => GetCost(name) <= MostCost)];
}
