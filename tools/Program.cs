using System.Diagnostics;
using Tools.Army;
using Tools.Build;
using Tools.Check;
using Tools.Map;
using Tools.People;
using Tools.Preview;
using Tools.Ui;
using Tools.World;

// Turns content/ into build/: the built-in resources, the default data set and the scripts. Only what changed is made anew.
// With "check" it then lists what is wrong in the data set, with "check all" every single fault.
var root = AppContext.BaseDirectory;
while (!File.Exists(Path.Combine(root, "Game.slnx")))
    root = Path.GetDirectoryName(root) ?? throw new InvalidOperationException("The folder with Game.slnx was not found above the program.");

if (args is ["preview", ..])
    return ViewPreview.Run(root, args[1..]) ? 0 : 1;

var watch = Stopwatch.StartNew();
var output = Path.Combine(root, "build");
var keys = new Keys(root);
var content = new ContentSteps(root, keys);
var workshop = new Workshop(output);

workshop.Add(content.Tables());
workshop.Add(WorldSteps.Scenarios(root, keys));
workshop.Add(content.Scripts());
workshop.Add(content.Copies("content/resources", "resources/"));
workshop.Add(content.Copies("content/views", "resources/"));
workshop.Add(content.Copies("content/scenes", "resources/"));
var uiKey = keys.OfCode("tools/paint", "tools/ui", "tools/builder/Picture.cs");
workshop.Add(PictureSteps.Resources("UI", uiKey, [.. Panels.All, .. Buttons.All, .. Controls.All]));
workshop.Add(PictureSteps.Resources("Army/Parts", keys.OfCode("tools/paint", "tools/army", "tools/builder/Picture.cs"), SoldierParts.All));
var mapKey = Keys.Of(keys.OfCode("tools/paint", "tools/map", "tools/world", "tools/builder/Picture.cs"), keys.OfCode("content/world/geography.txt", "content/tables/Config/Extend/TerrainColor.xml"));
var terrainTable = Path.Combine(root, "content/tables/Config/Extend/TerrainColor.xml");
var land = new Lazy<Land>(() => new Land(Geography.Load(Path.Combine(root, "content/world/geography.txt"))));
workshop.Add(PictureSteps.Entries("Shape/Map", mapKey,
[
    ("CHINAMAP", () => new MapPainter(land.Value).Paint()),
    .. Enumerable.Range(0, 4).Select(season => ($"CHINAMAP{season + 1}", (Func<Picture>)(() => new TerrainMaps(land.Value, terrainTable).Paint(season)))),
]));
var peopleKey = keys.OfCode("tools/paint", "tools/people", "tools/builder/Picture.cs");
foreach (var (number, line, look) in Roll.Read(Path.Combine(root, "content/world/generals.tsv")))
{
    var key = Keys.Of(peopleKey, line);
    workshop.Add(PictureSteps.Entries("Shape/FACE", key, [(number, () => Figure.Portrait(look()))]));
    workshop.Add(PictureSteps.Entries("Shape/LIHUI", key, [(number, () => Figure.Full(look()))]));
}
workshop.AddLast(() => PackStep.Of(root, output, workshop.Results(), keys));

var done = workshop.Run();
Console.WriteLine($"content built in {watch.ElapsedMilliseconds / 1000.0:0.0} s");
if (done && args.Contains("check"))
    done = DataSetCheck.Run(root, args.Contains("all"));
return done ? 0 : 1;
