using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class ItemsPanel_New
{
    /// <summary>The gains of a general while he wears an item, with enchantment and practice; 0 for an unknown item.</summary>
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
