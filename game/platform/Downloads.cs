using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Game;

/// <summary>What is allowed of names and addresses that come from outside.</summary>
public static class Downloads
{
    /// <summary>Hands an address to the system's browser; tests put themselves in its place.</summary>
    public static Action<Uri> Browser { get; set; } = address =>
        Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    /// <summary>True for a name that can be a file or folder of its own: no separators, no steps up, nothing invisible.</summary>
    public static bool IsPlainName([NotNullWhen(true)] string? name) =>
        !string.IsNullOrWhiteSpace(name) && name is not ("." or "..") && !name.Any(c => c is '/' or '\\' or ':' || char.IsControl(c));

    /// <summary>
    /// The address of something to fetch, or null: files come over https, with the server's certificate checked. Only this
    /// machine itself may be asked without.
    /// </summary>
    public static Uri? Address(string? url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp && address.IsLoopback) ? address : null;

    /// <summary>Opens a page in the browser. Anything but a web address is left alone: the system would run it.</summary>
    public static void OpenPage(string? url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            Log.Warning($"\"{url}\" is no web address and was not opened.");
        else
            Guard.Run(() => Browser(address), "browser");
    }

    /// <summary>True for the two kinds of files that the game fetches itself; other addresses are pages.</summary>
    public static bool IsFile(string url) => url.EndsWith(".apk", StringComparison.Ordinal) || url.EndsWith(".zip", StringComparison.Ordinal);
}
