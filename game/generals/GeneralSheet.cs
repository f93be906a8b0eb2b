using Engine;

namespace Game;

/// <summary>The parts of a general's sheet that more than one view shows.</summary>
internal static class GeneralSheet
{
    /// <summary>Stands where he has no king, no city, no troops.</summary>
    public const string Nobody = "--";

    private const string FaceFolder = "FACE/", FigureFolder = "LIHUI/";

    /// <summary>The picture from head to foot that belongs to a portrait, or the portrait where there is only that.</summary>
    public static string GetFigure(string face)
    {
        var figure = face.Replace('\\', '/').Replace(FaceFolder, FigureFolder, StringComparison.OrdinalIgnoreCase);
        return ResourcesManager.Instance.IsResourcesExist("Shape/" + figure) ? figure : face;
    }

    /// <summary>Duels won and lost.</summary>
    public static string Duels(GeneralInfo general) => $"<color=yellow>{general.DPWin}</color>/<color=red>{general.DPLose}</color>";

    /// <summary>What he lacks for the next level, of what the whole level asks for.</summary>
    public static string MissingExperience(GeneralInfo general)
    {
        if (general.Level >= GeneralInfo.m_maxLevel)
            return "--/--";
        var next = general.GetLevelExperience(general.Level + 1);
        return $"{next - general.Experience}/{next - general.GetLevelExperience(general.Level)}";
    }

    public static void ShowShare(Slider bar, Text text, int value, int most)
    {
        bar.Value = most > 0 ? (float)value / most : 0;
        text.Content = $"{value}/{most}";
    }

    public static void ShowItem(SceneObject icon, Text name, Text? effect, string item)
    {
        var info = item.Length > 0 ? LuaDataManager.Item.GetInfoByName(item) : null;
        icon.SetActive(info is not null);
        Utility.SetImage(icon, info?.Sprite);
        Utility.SetLanguageText(name, item);
        if (effect is not null)
            effect.Content = info is null ? "" : ItemEffects.Describe(info);
    }

    public static void ShowFighting(GeneralInfo general, Text force, Text formation)
    {
        Utility.SetLanguageText(force, (LuaDataManager.Force.GetInfoByName(general.UseForce) as DataForce)?.Name ?? Nobody);
        Utility.SetLanguageText(formation, (LuaDataManager.Battle.GetInfoByName(general.UseBattleArray) as DataBattle)?.Name ?? Nobody);
    }

    public static void ShowSkills(GeneralInfo general, SceneObject[] magics, SceneObject wise)
    {
        var skills = general.GetSkills();
        for (var i = 0; i < magics.Length; i++)
        {
            magics[i].SetActive(false);
            if (i < skills.Count)
                Utility.SetImage(magics[i], LuaDataManager.Magic.GetInfoByName($"{skills[i]}")?.Icon);
        }
        Utility.SetImage(wise, LuaDataManager.Wise.GetInfoByName($"{general.UseWiseSkill}")?.Icon);
    }
}
