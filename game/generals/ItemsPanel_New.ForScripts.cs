using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class ItemsPanel_New
{
    /// <summary>The lasting gains of an item in this general's hands, with enchantment and practice. An unknown item has none.</summary>
    public void GetItemValue(string itemName, string generalName, out int strength, out int intellect, out int maxHP, out int maxMP)
    {
        (strength, intellect, maxHP, maxMP) = (0, 0, 0, 0);
        if (Game.DataManager.Generals[generalName] is { } general && LuaDataManager.Item.Data[itemName] is { } item)
            (strength, intellect, maxHP, maxMP) = general.GainsOf(item);
    }

    public void OnButtonWeaponIcon(SceneObject go) => WornItems.TellMore(m_generalInfo, ItemSlot.Weapon);

    public void OnButtonHorseIcon(SceneObject go) => WornItems.TellMore(m_generalInfo, ItemSlot.Horse);

    public void OnButtonThingIcon(SceneObject go) => WornItems.TellMore(m_generalInfo, ItemSlot.Thing);
}
