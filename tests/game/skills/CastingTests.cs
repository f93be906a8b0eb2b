using Engine;
using Game;

namespace GameTests;

/// <summary>How magics are cast, alone and together, and that the fight always goes on.</summary>
public class CastingTests : MagicTest
{
    private static GeneralControl Caster => War.rightGeneral!;

    private static bool IsGray => GamePublic.Instance.SceneRoot!.Find("GrayPanel").Exists();

    /// <summary>A magic of the tests' own.</summary>
    private static void Row(string id, string script, string mp = "7") =>
        LuaDataManager.Magic.Data[id] = new() { Sequence = id, SCRIPT = script, MP = mp, ATTACK = "30", Frame = 30, Speed = 2 };

    [Fact]
    public void Every_magic_ends_and_gives_the_fight_back()
    {
        Fight();
        for (var i = 0; i < 12; i++)
            Man((WarControl.Side)(i % 2 + 1), i % 2 == 0 ? -200 : 200, i * 8);
        var slow = new List<string>();
        foreach (var id in LuaDataManager.Magic.Data.Keys)
        {
            foreach (var side in (int[])[1, 2])
            {
                if (Cast(id, side) > 15)
                    slow.Add(id);
            }
        }
        Assert.Empty(slow);
        Assert.Equal(nameof(WarStatesRunning), War.state);
    }
}
