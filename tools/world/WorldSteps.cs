using System.Text;
using Tools.Build;

namespace Tools.World;

/// <summary>The step that writes the scenarios' tables into the data set.</summary>
public static class WorldSteps
{
    public static Step Scenarios(string root, Keys keys) =>
        new("scenarios", keys.OfCode("content/world", "content/tables", "tools/world", "game/events"), () =>
            new ScenarioTables(Path.Combine(root, "content")).Write()
                .Select(table => ContentSteps.TableEntry(table.Key, Encoding.UTF8.GetBytes(table.Value.ToString()))).ToArray());
}
