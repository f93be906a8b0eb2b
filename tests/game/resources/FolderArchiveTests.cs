using Engine;
using Game;

namespace GameTests;

public class FolderArchiveTests : GameTest
{
    /// <summary>An archive of two files, written down by hand: "/b/曹.txt" and one that climbs out, both "hello hello hello".</summary>
    private static readonly byte[] _archive = Convert.FromHexString(
        "02000000"
        + "00000000" + "38000000" + "63000000" + "0A000000" + "2F622F" + "E69BB9" + "2E747874"
        + "01000000" + "38000000" + "63000000" + "0A000000" + "2F2E2E2F2E2E2F6F7574"
        + CodecTests.Hello);

    [Fact]
    public void Known_archive_is_unpacked_inside_its_folder()
    {
        File.WriteAllBytes(Home + "/a.pak", _archive);
        UPKFolder.UnPackFolder(Home + "/a.pak", Home + "/x/out", null);
        Assert.Equal("hello hello hello", File.ReadAllText(Home + "/x/out/b/曹.txt"));
        Assert.Equal(["a.pak", "x"], Directory.GetFileSystemEntries(Home).Select(Path.GetFileName).Order(StringComparer.Ordinal));
        Assert.Equal(["out"], Directory.GetFileSystemEntries(Home + "/x").Select(Path.GetFileName));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Folders_come_back_whole(bool stepwise)
    {
        Directory.CreateDirectory(Home + "/in/deep/er");
        File.WriteAllText(Home + "/in/一.lua", "print(1)");
        File.WriteAllBytes(Home + "/in/deep/er/b", new byte[100_000]);
        File.WriteAllText(Home + "/in/b.meta", "left out");
        var calls = new List<(long, long)>();
        UPKFolder.PackFolder(Home + "/in", Home + "/a.pak", (total, done) => calls.Add((total, done)));
        Assert.Equal(3, calls[0].Item1);
        Assert.Equal(calls[^1].Item1, calls[^1].Item2);

        File.WriteAllText(Home + "/out", ""); // a file in the way of the folder ends it with an error
        Assert.ThrowsAny<IOException>(() => UPKFolder.UnPackFolder(Home + "/a.pak", Home + "/out", null));
        File.Delete(Home + "/out");
        calls.Clear();
        if (stepwise)
        {
            var wall = 0.0;
            Clock.Wall = () => wall += 0.2;
            UPKFolder.UnPackFolderAsync(Home + "/a.pak", Home + "/out", (total, done) => calls.Add((total, done)));
            Assert.Single(calls); // one file a frame
            Assert.NotNull(Scene.Find("UnPack"));
            Loop.Steps(3);
            Assert.Null(Scene.Find("UnPack"));
            Assert.Equal((1, 1), calls[^1]);
        }
        else
        {
            UPKFolder.UnPackFolder(Home + "/a.pak", Home + "/out", (total, done) => calls.Add((total, done)));
            Assert.Equal(2, calls.Count);
        }
        Assert.Equal("print(1)", File.ReadAllText(Home + "/out/一.lua"));
        Assert.Equal(new byte[100_000], File.ReadAllBytes(Home + "/out/deep/er/b"));
        Assert.Equal(2, Directory.GetFiles(Home + "/out", "*", SearchOption.AllDirectories).Length);
    }

    [Fact]
    public void Script_folder_is_packed_when_its_object_starts()
    {
        Directory.CreateDirectory(Home + "/scripts");
        new SceneObject("Packer").AddComponent<PackLuaScripts>().m_srcDir = Home + "/scripts";
        Loop.Step();
        Assert.Equal(new byte[4], File.ReadAllBytes(Home + "/scripts.pak"));
    }

    [Fact]
    public void Damaged_archives_end_in_an_error() =>
        Damage.Try(_archive, bytes => UPKFolder.UnPackFolder(new MemoryStream(bytes), Home + "/out", null), times: 200);
}
