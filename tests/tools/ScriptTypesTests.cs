using System.Text;
using Tools.Build;

namespace ToolsTests;

public sealed class ScriptTypesTests
{
    [Fact]
    public void Modders_read_what_scripts_reach_and_no_more()
    {
        var text = Encoding.UTF8.GetString(ScriptTypes.List().Make().Single().Bytes);
        Assert.Contains("    static Instance: GamePublic\r\n", text);
        Assert.Contains("    GetComponent(Type kind): Component\r\n", text);
        Assert.DoesNotContain("LoadUnsafe", text);
    }
}
