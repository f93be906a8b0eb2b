using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class ItemsPanel_New
{
    public void OnButtonWeaponIcon(SceneObject go) => WornItems.TellMore(m_generalInfo, ItemSlot.Weapon);

    public void OnButtonHorseIcon(SceneObject go) => WornItems.TellMore(m_generalInfo, ItemSlot.Horse);

    public void OnButtonThingIcon(SceneObject go) => WornItems.TellMore(m_generalInfo, ItemSlot.Thing);
}
