namespace Game;

/// <summary>The card of an item.</summary>
public partial class ItemInfoViewControl
{
    public static void Show(string itemName)
    {
    }
}
