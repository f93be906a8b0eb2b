using Engine;

namespace Game;

/// <summary>
/// What a general wears, in a view. For each slot the view has a picture "m_icon" and the slot's name, which tells more when it
/// is tapped; a sheet also has the item's name and effect in "m_text" and "m_effect".
/// </summary>
internal static class WornItems
{
    public static void Show(SceneObject view, GeneralInfo? general)
    {
        foreach (var slot in ItemSlot.All)
        {
            var name = general?.Worn(slot) ?? "";
            var item = LuaDataManager.Item.GetInfoByName(name);
            var icon = view.FindDeep("m_icon" + slot.Name);
            icon?.SetActive(item is not null);
            Utility.SetImage(icon, item?.Sprite);
            if (view.FindDeep("m_text" + slot.Name) is { } text)
                Utility.SetLanguageText(text.GetComponent<Text>()!, name);
            if (view.FindDeep("m_effect" + slot.Name) is { } effect)
                Utility.SetText(effect, item is null ? "" : ItemEffects.Describe(item));
        }
    }

    /// <param name="chosen">whom the view shows</param>
    public static void OnTap(SceneObject view, Func<GeneralInfo?> chosen)
    {
        foreach (var slot in ItemSlot.All)
        {
            if (view.FindDeep("m_icon" + slot.Name) is { } icon)
                icon.OnClick(() => TellMore(chosen(), slot));
        }
    }

    public static void TellMore(GeneralInfo? general, ItemSlot slot)
    {
        if (general?.Worn(slot) is { Length: > 0 } item)
            GamePublic.Instance.ShowItemInfoView(item);
    }
}
