namespace Game;

// What only scripts and templates call, ours or those of data sets.
public partial class TournamentManager
{
    /// <summary>Lets the player take any treasure. The choice can't be left out.</summary>
    public void OnButtonOK()
    {
        var treasures = LuaDataManager.Item.Data.Where(item => item.Value.Attrib == "ONLYONE").Select(item => item.Key).ToList();
        ScrollViewPanel.Show("选择战利品", treasures, OnSelectAward);
        UIManager.Instance.GetView("Prefabs/UI/ScrollViewPanel")?.GetComponent<ScrollViewPanel>()?.UnInitButtonEvent();
    }
}
