using System.Globalization;

namespace Game;

// The question before a dungeon, which only the player's armies are asked. The attack itself has failed by then.
public partial class ArmyControl
{
    public void OnFubenTipsOK() => Map.IsPause = false;

    public void OnFubenEnterCancel() => Map.IsPause = false;

    /// <summary>Until there are dungeons the army just goes home.</summary>
    public void OnFubenEnterOK() => Map.IsPause = false;

    private void AskForDungeon(string cityName, XMLDataFuben dungeon)
    {
        Map.IsPause = true;
        if (Data.Generals[ArmyInfo.Major]?.Thing == dungeon.Thing)
        {
            m_attackCity = cityName;
            MessageBox.Show(Fill("是否消耗一个{0}进入{1}副本？"), OnFubenEnterOK, OnFubenEnterCancel);
        }
        else
        {
            MessageBox.Show(Fill("主将需要携带{0}才可以进入{1}副本！"), OnFubenTipsOK);
        }

        string Fill(string text) => string.Format(CultureInfo.InvariantCulture, text, dungeon.Thing, dungeon.City);
    }
}
