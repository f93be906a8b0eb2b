using System.Text.RegularExpressions;
using Game;

namespace GameTests;

/// <summary>The hooks that the game calls, as its code names them.</summary>
internal static partial class ScriptHooks
{
    public static IReadOnlyList<string> All { get; } =
    [
        .. Directory.EnumerateFiles(Repository.Folder("game"), "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.Replace('\\', '/').Contains("/obj/"))
            .SelectMany(File.ReadLines).Where(line => line.Contains("Hook.Call("))
            .SelectMany(line => Hook().Matches(line)).Select(match => match.Groups[1].Value)
            .Concat(typeof(ScriptedState).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ScriptedState)))
                .SelectMany(type => (string[])[type.Name + ".OnEnter", type.Name + ".OnExit"]))
            .Distinct().Order(StringComparer.Ordinal),
    ];

    [GeneratedRegex("\"(\\w+\\.\\w+)\"")]
    private static partial Regex Hook();
}
