namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class PlatformManager
{
    public string GetSDCardPath() => GetIntenalPath();

    public string GetADSceneID(VideoADType type) => "";

    public void ReportError(string error) { }

    public int GetAndroidBuildVersion() => jo.GetAndroidBuildVersion();

    public void ShowToast(string msg, int time) => jo.ShowToast(msg, time);

    public void showShare(string title, string shareText, string imagePath) => jo.showShare(title, shareText, imagePath);
}
