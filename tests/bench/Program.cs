using Bench;
using Engine;
using Game;

// Prints times per subject. Names pick some: bench scripts
var subjects = new (string Name, Action Run)[]
{
    ("army", ArmyBench.Run),
    ("balance", BalanceBench.Run),
    ("casts", CastBench.Run),
    ("configuration", ConfigurationBench.Run),
    ("costs", MagicWorthBench.Run),
    ("events", EventBench.Run),
    ("fight", FightBench.Run),
    ("fights", FightsBench.Run),
    ("flags", FlagBench.Run),
    ("formations", FormationsBench.Run),
    ("heroes", HeroesBench.Run),
    ("idle", IdleBench.Run),
    ("list", ListBench.Run),
    ("magics", MagicBench.Run),
    ("map", MapBench.Run),
    ("people", PeopleBench.Run),
    ("players", PlayersBench.Run),
    ("realms", RealmsBench.Run),
    ("memory", MemoryBench.Run),
    ("records", RecordBench.Run),
    ("packs", PackBench.Run),
    ("scripts", ScriptBench.Run),
    ("sound", SoundBench.Run),
    ("start", StartBench.Run),
    ("tricks", TricksBench.Run),
    ("troops", TroopsBench.Run),
    ("tweens", TweenBench.Run),
    ("years", YearBench.Run),
};
foreach (var (name, run) in subjects)
{
    if (args.Length > 0 && !args.Contains(name))
        continue;
    Console.WriteLine($"== {name}");
    // Neither the time nor the options of the subject before.
    Loop.Reset();
    GamePublic.Instance.GetSetting();
    run();
}
