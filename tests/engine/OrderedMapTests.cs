using Engine;

namespace EngineTests;

public class OrderedMapTests
{
    [Fact]
    public void Order_survives_removal_replacement_and_renaming()
    {
        var map = new OrderedMap<string, int>();
        for (var i = 0; i < 40; i++)
            map["k" + i] = i;
        for (var i = 0; i < 40; i += 2)
            map.Remove("k" + i);
        map["k0"] = 100;
        map["k3"] = 33;
        Assert.True(map.Rename("k5", "five"));
        Assert.False(map.Rename("k7", "k9"));
        for (var i = 0; i < 40; i++)
            map["new" + i] = i;
        Assert.Equal(["k1", "k3", "five", "k7"], map.Keys.Take(4));
        Assert.Equal(33, map["k3"]);
        Assert.Equal("k0", map.Keys.ElementAt(20));
        Assert.Equal(61, map.Count);
        Assert.Equal(0, map["missing"]);
    }

    [Fact]
    public void The_map_may_change_while_it_is_walked()
    {
        var map = new OrderedMap<int, string> { { 1, "a" }, { 2, "b" }, { 3, "c" } };
        var seen = new List<int>();
        foreach (var (key, _) in map)
        {
            seen.Add(key);
            map.Remove(2);
            if (key < 10)
                map[key + 10] = "later";
        }
        Assert.Equal([1, 3, 11, 13], seen);
    }
}
