using GameTests;

// The tests run in a test host. What a test wants to kill runs as a process of its own: dotnet GameTests.dll NAME ARGUMENT
switch (args)
{
    case ["rewrite-packs", var folder]:
        PackKillTests.RewriteForEver(folder);
        break;
    case ["save-games", var folder]:
        RecordKillTests.SaveForEver(folder);
        break;
}
