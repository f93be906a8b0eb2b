using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public static partial class Utility
{
    public static int GetLuaTableCount(LuaTable? table) => table?.Count ?? 0;

    public static void OpenMODTutorial() => Downloads.OpenPage(BuildSettings.Get("ModTutorialPage"));

    public static void OpenUserReviews()
    {
        if (Settings.GetInt(UserReviewsKey) > 1)
            OnUserReviewsOK();
        else
            MessageBox.Show("请前往App Store给予五星好评, 可获得500金币奖励, 要五星好评哦!", OnUserReviewsOK, null);
    }
}
