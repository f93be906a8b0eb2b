using System.Collections;
using System.Text;
using Engine;

namespace Game;

/// <summary>
/// Requests to the version service: plain ones that give a text or bytes, and those about versions. Each is a task that calls
/// back once, with what it got or with an error text.
/// </summary>
public static partial class ServerManager
{
    private const string Escaped = "@&;:<>=?\"'/\\!#%+$,{}|^[]`";
    private const string Busy = "Error:999";

    private static readonly HttpClient _client = new()
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = 64 << 20,
    };

    /// <summary>Empty in a build without a version service: its requests then fail at once.</summary>
    public static string Url => BuildSettings.Get("VersionServiceHost") is { Length: > 0 } host ? host + "/release/valdorpellam" : "";

    // ---- requests

    public static IEnumerator RequireString(string url, string path, OrderedMap<string, string>? dicParams, Action<string?, string?>? onfinish) =>
        Ask(HttpMethod.Get, url, path, dicParams, null, (bytes, error) => TakeText(bytes, error, onfinish));

    public static IEnumerator RequireBytes(string url, string path, OrderedMap<string, string>? dicParams, Action<byte[]?, string?>? onfinish) =>
        Ask(HttpMethod.Get, url, path, dicParams, null, onfinish);

    private static void TakeText(byte[]? bytes, string? error, Action<string?, string?>? onfinish)
    {
        var text = bytes is null ? null : Encoding.UTF8.GetString(bytes).Trim(' ', '"');
        if (text == Busy)
            onfinish?.Invoke("", Busy);
        else
            onfinish?.Invoke(text, error);
    }

    private static IEnumerator Ask(HttpMethod method, string url, string path, OrderedMap<string, string>? values, byte[]? data,
        Action<byte[]?, string?>? onfinish)
    {
        if (url.Length == 0)
        {
            onfinish?.Invoke(null, "This build has no version service.");
            yield break;
        }
        var request = Send(method, url + path + Query(values), data);
        while (!request.IsCompleted)
            yield return null;
        var (bytes, error) = request.Result;
        if (error is not null)
            Log.Error(error);
        onfinish?.Invoke(bytes, error);
    }

    private static async Task<(byte[]? Bytes, string? Error)> Send(HttpMethod method, string url, byte[]? data)
    {
        if (Downloads.Address(url) is not { } address)
            return (null, $"\"{url}\" is no https address.");
        try
        {
            using var request = new HttpRequestMessage(method, address) { Content = data is null ? null : new ByteArrayContent(data) };
            using var reply = await _client.SendAsync(request).ConfigureAwait(false);
            return (int)reply.StatusCode >= 400
                ? (null, $"{(int)reply.StatusCode} {reply.ReasonPhrase}")
                : (await reply.Content.ReadAsByteArrayAsync().ConfigureAwait(false), null);
        }
        catch (Exception e) when (e is HttpRequestException or IOException or OperationCanceledException)
        {
            return (null, e.Message);
        }
    }

    /// <summary>"?key=value&amp;..." of the values that are not empty.</summary>
    internal static string Query(OrderedMap<string, string>? values)
    {
        var parts = (values ?? new()).Where(v => !string.IsNullOrEmpty(v.Value)).Select(v => v.Key + "=" + Escape(v.Value));
        var query = string.Join('&', parts);
        return query.Length > 0 ? "?" + query : "";
    }

    private static string Escape(string value)
    {
        var text = new StringBuilder();
        foreach (var b in Encoding.UTF8.GetBytes(value))
        {
            if (b == ' ')
                text.Append('+');
            else if (b is < 32 or > 126 || Escaped.Contains((char)b))
                text.Append('%').Append(b.ToString("x2"));
            else
                text.Append((char)b);
        }
        return text.ToString();
    }
}
