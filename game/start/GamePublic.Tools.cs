namespace Game;

// The companion tools: separate programs that are opened, or offered where they are missing.
public sealed partial class GamePublic
{
    public void CheckModCreater() => OpenTool("com.Zantor.valdormek02.ModCreater", "Mekan2高级修改器", version => version.ModCreaterUrl);

    private void OpenTool(string package, string name, Func<VersionInfo, string?> address)
    {
        if (PlatformManager.Instance.IsAppInstalled(package))
        {
            PlatformManager.Instance.OpenPackage(package);
            return;
        }
        DownloadManager.Download(new VersionInfo
        {
            VersionBundle = "2.7.5",
            Size = 30,
            Name = name,
            PackageName = package,
            APKPath = MainMenuPanel.Address(address),
        });
    }
}
