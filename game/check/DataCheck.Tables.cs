using Engine;

namespace Game;

// What the tables outside the scenarios name.
public sealed partial class DataCheck
{
    /// <summary>Functions without which the game stands still.</summary>
    private static readonly string[] _hooks =
    [
        "EnterScene.EnterScene", "WorldMapState.OnUpdate", "OnMonthPassed.OnMonthPassed", "OnWorldMapSceneExit.OnWorldMapSceneExit",
        "OnWorldMapSceneExit.HandleKing", "OnWorldMapSceneExit.HandleCity", "OnWorldMapSceneExit.HandleGeneral",
        "OnInternamAffairsEnter.OnInternamAffairsEnter", "OnInternamAffairsExit.OnInternamAffairsExit",
        "OnInternamAffairsExit.HandleKing", "DoDevelop.DoDevelop", "DoSearch.DoSearch", "SurrenderPrisoners.SurrenderPrisoners",
    ];

    private void CheckSettings()
    {
        var settings = GlobalConfig.Data;
        if (settings.Thief.Length == 0 || settings.AnimationSpeed <= 0 || settings.MapSizeX <= 0 || settings.MapSizeY <= 0)
            Complain("DataGlobalConfig", 1, "", "Thief, AnimationSpeed, MapSizeX and MapSizeY must be set.");
        CheckText("DataGlobalConfig", 1, "TroopFlag", settings.TroopFlag, Flag.Needed);
        Need("DataResourcePath", LuaDataManager.ResourcePath.Data, "City01", "City02", "City03", "City04");
        Check("DataResourcePath", LuaDataManager.ResourcePath.Data, ("Path", Resource.Needed));
    }

    private void CheckSkills()
    {
        var magics = LuaDataManager.Magic.Data;
        Need("Magic", magics, "11");
        Check("Magic", magics, ("Icon", Picture), ("Sound", Sound),
            ("SCRIPT", new("effect", script => Exists("Army/MagicItems/" + script) || GamePublic.Instance.LuaManager?.GetFunction(script + ".Update") is not null)));
        foreach (var (id, magic) in magics)
            CheckFrames("Magic", id, "Frame", magic.Directory, Enumerable.Range(1, Math.Max(0, magic.Frame)).Select(n => Text(n)));

        Need("Wise", LuaDataManager.Wise.Data, Enumerable.Range(1, 81).Where(id => id != 3).Select(id => Text(id)));
        Check("Wise", LuaDataManager.Wise.Data, ("Icon", Picture));
        Need("WiseDescription", LuaDataManager.WiseDescription, LuaDataManager.Wise.Data.Keys);

        Need("MagicGroup's Magic", magics, LuaDataManager.MagicGroup.Keys);
        Check("MagicGroup", LuaDataManager.MagicGroup, ("Group", Magic));
        Check("MagicExtend", LuaDataManager.MagicExtend, ("Release", MagicPhase), ("Fly", MagicPhase), ("Hit", MagicPhase));
        CheckFrames("MagicExtendAnimConfig", LuaDataManager.MagicExtendAnimConfig, "Anim");
        foreach (var (name, table) in new (string, IOrderedMap)[]
        {
            ("GeneralMagicExtend", LuaDataManager.GeneralMagicExtend), ("ObjectMagicExtend", LuaDataManager.ObjectMagicExtend),
        })
            Check(name, table, ("Magic", SpecialMagic));

        Check("GeneralHiddenAttributes", LuaDataManager.GeneralHiddenAttributes, ("Wise", Wise));
        Check("ObjectHiddenAttributes", LuaDataManager.ObjectHiddenAttributes, ("Name", Item), ("Wise", Wise));
        CheckParallel("GeneralHiddenAttributes", LuaDataManager.GeneralHiddenAttributes, r => r.Wise, r => r.Chance);
        CheckParallel("ObjectHiddenAttributes", LuaDataManager.ObjectHiddenAttributes, r => r.Wise, r => r.Chance);
    }

    private void CheckFigures()
    {
        Need("Things_Troop", LuaDataManager.ThingsTroop.Data, "53");
        CheckFrames("Things_Troop", LuaDataManager.ThingsTroop.Data, "Wait", "Walk", "Win", "Lose");
        CheckFrames("Things_Flags", LuaDataManager.ThingsFlags.Data, "Wait");
        CheckFrames("Things_General", LuaDataManager.ThingsGeneral.Data, "Wait");
        CheckFrames("Things_Weapon", LuaDataManager.ThingsWeapon.Data, "Wait");
        CheckFrames("Things_Horse", LuaDataManager.ThingsHorse.Data, "Wait");
        CheckFrames("Things_ThrownWeapon", LuaDataManager.ThingsThrownWeapon.Data, "Wait");
        CheckFrames("Things_Magic", LuaDataManager.ThingsMagic.Data, "Wait");

        Check("DataBattle", LuaDataManager.Battle.Data, ("Icon", Picture.Needed));
        var soldier = new DataReference("figure of a soldier", id => LuaDataManager.ThingsSoldier.Data.ContainsKey(id));
        var horse = new DataReference("riderless horse", id => LuaDataManager.ThingsDeadHorse.Data.ContainsKey(id));
        Check("DataForce", LuaDataManager.Force.Data, ("Icon", Picture.Needed), ("Spine", Resource.Needed), ("Sprite", Resource.Needed),
            ("BlueID", soldier), ("RedID", soldier), ("BlueCavalryID", soldier), ("RedCavalryID", soldier),
            ("BlueDeadHorseID", horse), ("RedDeadHorseID", horse),
            ("ThrownWeaponID", new("missile", id => LuaDataManager.ThingsThrownWeapon.Data.ContainsKey(id))));
        foreach (var (key, type) in LuaDataManager.Force.Data)
        {
            if (type is DataForce { IsArchers: true, ThrownWeaponID: 0 })
                Complain("DataForce", key, "ThrownWeaponID", "archers need a missile.");
        }
    }

    private void CheckGenerals()
    {
        Need("GeneralType", LuaDataManager.GeneralType, 1, 2, 3, 4);
        Check("GeneralType", LuaDataManager.GeneralType, ("EntranceSound", Sound), ("RushSound", Sound), ("YieldSound", Sound),
            ("VictorySound", Sound), ("DeathSound", Sound), ("Spine", Resource.Needed),
            ("Spine", new("figure for the menus", spine => Exists(spine + "_UI"))));
        Check("GeneralPromotion", LuaDataManager.GeneralPromotion, ("Wise", Wise), ("MagicExtend", SpecialMagic));
        Check("GeneralFace", LuaDataManager.GeneralFace, ("Face", Picture));
        CheckParallel("GeneralFace", LuaDataManager.GeneralFace, r => r.Year, r => r.Face);
        CheckFrames("GeneralFaceAnim", LuaDataManager.GeneralFaceAnim, "Wait");
        Check("GeneralNewFace", LuaDataManager.GeneralNewFace, ("Face", Picture.Needed));
        Check("GeneralSpeech", LuaDataManager.GeneralSpeech, ("Speech", Sound));
        Check("AssaultCG", LuaDataManager.AssaultCG, ("Shape", Picture.Needed));
        Check("AideGroup", LuaDataManager.AideGroup, ("Skill", Magic));
    }

    private void CheckRest()
    {
        Check("Item", LuaDataManager.Item.Data, ("Sprite", Picture.Needed),
            ("Skill", new("skill", id => Teaches(new() { Skill = id }))),
            ("Force", new("soldier type", id => Teaches(new() { Force = id }))),
            ("Battle", new("formation", id => Teaches(new() { Battle = id }))));
        Check("ItemPrice", LuaDataManager.ItemPrice, ("Name", Item));
        Check("TournamentAward", LuaDataManager.TournamentAward, ("Name", Item));
        Check("AwardConfig", LuaDataManager.AwardConfig, ("Award", Item.SplitAt(',')));
        Check("Fuben", LuaDataManager.Fuben, ("Thing", Item), ("Award", Item.SplitAt(',')),
            ("Index", new("scenario", times => Exists(LuaDataManager.TimesPath(Utility.GetDataInt(times)) + "System"))));
        Check("TimesInfo", LuaDataManager.TimesInfo, ("Name", TextNumber.Needed), ("Description", TextNumber.Needed), ("Scene", Picture.Needed));
        Check("EventsBG", LuaDataManager.EventsBG, ("Path", Picture));
    }

    private void CheckScripts()
    {
        foreach (var hook in _hooks)
        {
            if (GamePublic.Instance.LuaManager?.GetFunction(hook) is null)
                Complain("scripts", "", "", $"there is no function {hook}.");
        }
    }

    private static bool Teaches(DataItem book) => Lesson.Of(book).Any(lesson => lesson.Title is not null);

    private void CheckFrames(string table, IOrderedMap records, params string[] actions)
    {
        foreach (var (key, record) in records.Entries)
        {
            var fields = Utility.ReflectionFields(record!.GetType());
            var directory = Text(fields["Directory"]!.GetValue(record));
            foreach (var action in actions)
                CheckFrames(table, key, action, directory, Frames(Text(fields[action]!.GetValue(record))));
        }
    }

    private void CheckFrames(string table, object key, string field, string directory, IEnumerable<string> frames)
    {
        var missing = frames.Distinct().Where(frame => !FrameExists(directory, frame)).ToList();
        if (missing.Count > 0)
            Complain(table, key, field, $"these pictures are missing in \"{directory}\": {string.Join(", ", missing)}.");
    }
}
