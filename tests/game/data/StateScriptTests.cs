using Game;

namespace GameTests;

/// <summary>Scripts work on the running game by the names of its members.</summary>
public class StateScriptTests : RealmTest
{
    [Fact]
    public void Scripts_read_and_move_generals()
    {
        GamePublic.Instance.InitLuaManager();
        var results = GamePublic.Instance.LuaManager!.Run("""
            local data = GamePublic.Instance.DataManager
            local general = data:GetGeneralInfo("徐庶")
            general:JoinToTheKing("刘备")
            general.Loyal = general.Loyal + 50
            data.Generals["关羽"].City = "许昌"
            data.Kings["曹操"].Closeness["刘备"] = -5
            local grown, sum = general:OnDataLevelUp(15, 10, 7)
            return general.City, general.Loyal, data.Kings["曹操"].Prisons.Count, data.Citys["成都"].Generals[3],
                data.Kings["曹操"]:GetCloseness("刘备"), grown, sum, DataManager.GetBinaryIndex(8), data:GetKingInfo("项羽") == nil
            """, "state");
        Assert.Equal(["成都", 100.0, 1.0, "徐庶", -5.0, 12.0, 22.0, 3.0, true], results);
        AssertSound();
    }
}
