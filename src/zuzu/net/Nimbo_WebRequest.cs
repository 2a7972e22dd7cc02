using System.Text;
using Stage;

namespace Zuzu;

/// <summary>Moves files, pictures, sounds and forms. It outlives pages, and adds nothing to what it is given: no token either.</summary>
public class Nimbo_WebRequest : SingleFramework<Nimbo_WebRequest>
{
    private const string OnThisDevice = "file://";

    public Nimbo_WebRequest() => isSetDontDestoryOnLoad = true;

    public void Get(string url, Action<WebRequest>? actionResult) => Engine.Start(Exchange(new(HttpMethod.Get, url), actionResult), this);

    /// <summary>Fetches a text; an empty one when no answer comes.</summary>
    public void WwwGet(string url, Action<string>? actionResult) => Get(url, request => actionResult?.Invoke(request.Text));

    /// <summary>Sends a text of JSON.</summary>
    public void Post(string serverURL, string stringData, Action<WebRequest>? actionResult) =>
        Post(serverURL, new StringContent(stringData, Encoding.UTF8, "application/json"), actionResult);

    /// <summary>Sends a form.</summary>
    public void Post(string serverURL, HttpContent wwwForm, Action<WebRequest>? actionResult) =>
        Engine.Start(Exchange(new(HttpMethod.Post, serverURL, wwwForm), actionResult), this);

    /// <summary>Sends a form of several parts, each under its name.</summary>
    public void Post(string serverURL, IEnumerable<(string Name, HttpContent Content)> lstformData,
        Action<WebRequest>? actionResult)
    {
        var form = new MultipartFormDataContent();
        foreach (var (name, content) in lstformData)
            form.Add(content, name);
        Post(serverURL, form, actionResult);
    }

    /// <summary>Puts bytes at an address, and tells whether the server took them.</summary>
    public void UploadByPut(string url, byte[] contentBytes, Action<bool>? actionResult) => Engine.Start(
        Exchange(new(HttpMethod.Put, url, new ByteArrayContent(contentBytes)), request =>
            actionResult?.Invoke(request.Error == "")), this);

    /// <summary>Fetches a file, and calls when that is done.</summary>
    public void DownloadFile(string url, string downloadFilePathAndName, Action<WebRequest>? actionResult) =>
        Engine.Start(Exchange(new(HttpMethod.Get, url, file: downloadFilePathAndName), actionResult), this);

    /// <summary>Announces itself with a HEAD, then fetches a file, which appears under its name only when it is whole.</summary>
    /// <param name="isoverback">Call when it is done; else at once, so that the caller can follow the progress.</param>
    /// <param name="del">Release the request after the call; else it stays with the caller.</param>
    public void DownloadFile(string url, string downloadFilePathAndName, bool isoverback, Action<WebRequest>? actionResult, bool del = true) =>
        Engine.Start(Download(url, downloadFilePathAndName, isoverback, actionResult, del), this);

    /// <summary>
    /// Gets a picture from the web or from "file://"; an empty one when that fails. Nothing is called once the target is
    /// gone.
    /// </summary>
    /// <remarks>
    /// An address that a server gave must not reach the files of this device: it goes to <see cref="GetWebTexture"/>.
    /// </remarks>
    public void GetTexture(string url, Action<Art>? actionResult, SceneObject target) =>
        Read(url, (bytes, error) => HandOver(url, bytes, error, actionResult, target));

    /// <summary>The same, from the web only.</summary>
    public void GetWebTexture(string url, Action<Art>? actionResult, SceneObject target) =>
        Get(url, request => HandOver(url, request.Bytes, request.Error, actionResult, target));

    /// <summary>
    /// Gets a sound from the web or from "file://"; nothing is called when that fails. Its kind is told by what it holds.
    /// </summary>
    /// <remarks>For an address that a server gave there is <see cref="ABManager.LoadHttpAudioClipFull"/>.</remarks>
    public void GetAudioClip(string url, Action<Clip>? actionResult) => Read(url, (bytes, error) =>
    {
        if (error == "" && Clip.Decode(url, bytes) is { } clip)
            actionResult?.Invoke(clip);
    });

    /// <summary>Gets a sound of this device by way of a WAV file, which is made of it unless it is there.</summary>
    public void LoadMusic(string filepath, string savepath, Action<Clip>? actionResult) => Engine.Background(async () =>
    {
        if (!File.Exists(savepath) && Clip.Decode(filepath, (await ReadFile(filepath)).Bytes) is { } music)
            SafeFile.Write(savepath, music.ToWav());
        return savepath;
    }, file => GetAudioClip(OnThisDevice + file, actionResult), this);

    /// <summary>Fetches a bundle into memory; null when that fails. Whoever gets it closes it.</summary>
    public void GetAssetBundle(string url, Action<Shelf?>? actionResult) =>
        Get(url, request => actionResult?.Invoke(request.Error == ""
            ? PackedBundle.Open(Path.GetFileName(Secrets.MaskAddress(request.Url)), request.Bytes)
            : null));

    private static void HandOver(string url, byte[] bytes, string error, Action<Art>? handler, SceneObject target)
    {
        var picture = error == "" ? Art.Decode(url, bytes) : null;
        if (picture == null)
            Log.Error($"{Secrets.MaskAddress(url)}>>>{(error == "" ? "no picture" : error)}");
        if (!target.Removed)
            handler?.Invoke(picture ?? Art.Blank());
    }

    /// <summary>The handler gets what lies at an address, and the error if there was one.</summary>
    private void Read(string url, Action<byte[], string> handler)
    {
        if (LocalFile(url) is { } file)
            Engine.Background(() => ReadFile(file), read => handler(read.Bytes, read.Error), this);
        else
            Get(url, request => handler(request.Bytes, request.Error));
    }

    /// <summary>
    /// The file that an address names, escaped or not; null for all other addresses, also those of another computer.
    /// </summary>
    private static string? LocalFile(string url)
    {
        if (!url.StartsWith(OnThisDevice, StringComparison.Ordinal) || !Uri.TryCreate(url, UriKind.Absolute, out var address)
            || address.IsUnc)
            return null;
        return File.Exists(url[OnThisDevice.Length..]) ? url[OnThisDevice.Length..] : address.LocalPath;
    }

    internal static async Task<(byte[] Bytes, string Error)> ReadFile(string file)
    {
        try
        {
            return (await File.ReadAllBytesAsync(file), "");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return ([], error.Message);
        }
    }

    internal static IEnumerator<Wait> Exchange(WebRequest request, Action<WebRequest>? handler)
    {
        using (request.Send())
        {
            yield return Wait.Until(() => request.Done);
            request.HandTo(handler);
        }
    }

    private static IEnumerator<Wait> Download(string url, string path, bool callAtEnd, Action<WebRequest>? handler, bool release)
    {
        yield return Wait.Frame;
        U.Log(path);
        using (var knock = new WebRequest(HttpMethod.Head, url).Send())
            yield return Wait.Until(() => knock.Done);
        var request = new WebRequest(HttpMethod.Get, url, file: path);
        if (!callAtEnd)
            handler?.Invoke(request);
        request.Send();
        yield return Wait.Until(() => request.Done);
        if (callAtEnd)
            handler?.Invoke(request);
        if (release)
            request.Dispose();
    }
}
