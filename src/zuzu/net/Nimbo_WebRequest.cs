using System.Text;
using Stage;

namespace Zuzu;

/// <summary>Moves files, pictures, sounds and forms. It outlives pages, and adds nothing to what it is given: no token either.</summary>
public class Nimbo_WebRequest : SingleFramework<Nimbo_WebRequest>
{
    public Nimbo_WebRequest() => isSetDontDestoryOnLoad = true;

    public void Get(string url, Action<WebRequest>? actionResult) => Engine.Start(Exchange(new(HttpMethod.Get, url), actionResult), this);

    /// <summary>Sends a text of JSON.</summary>
    public void Post(string serverURL, string stringData, Action<WebRequest>? actionResult) =>
        Post(serverURL, new StringContent(stringData, Encoding.UTF8, "application/json"), actionResult);

    /// <summary>Sends a form.</summary>
    public void Post(string serverURL, HttpContent wwwForm, Action<WebRequest>? actionResult) =>
        Engine.Start(Exchange(new(HttpMethod.Post, serverURL, wwwForm), actionResult), this);

    /// <summary>Fetches a file, which appears under its name only when it is whole.</summary>
    /// <param name="isoverback">Call when it is done; else at once, so that the caller can follow the progress.</param>
    /// <param name="del">Release the request after the call; else it stays with the caller.</param>
    public void DownloadFile(string url, string downloadFilePathAndName, bool isoverback, Action<WebRequest>? actionResult, bool del = true) =>
        Engine.Start(Download(url, downloadFilePathAndName, isoverback, actionResult, del), this);

    /// <summary>Fetches a picture; an empty one when that fails. Nothing is called once the target is gone.</summary>
    public void GetTexture(string url, Action<Art>? actionResult, SceneObject target) => Get(url, request =>
    {
        var picture = request.Status == 200 ? Art.Decode(url, request.Bytes) : null;
        if (picture == null)
            Console.Error.WriteLine($"{url}>>>{(request.Error == "" ? "no picture" : request.Error)}");
        if (!target.Removed)
            actionResult?.Invoke(picture ?? Art.Blank());
    });

    /// <summary>Fetches a sound; nothing is called when that fails.</summary>
    public void GetAudioClip(string url, Action<Clip>? actionResult) => Get(url, request =>
    {
        if (request.Status == 200)
            actionResult?.Invoke(Clip.Read(url, request.Bytes));
    });

    private static IEnumerator<Wait> Exchange(WebRequest request, Action<WebRequest>? handler)
    {
        using (request.Send())
        {
            yield return Wait.Until(() => request.Done);
            handler?.Invoke(request);
        }
    }

    private static IEnumerator<Wait> Download(string url, string path, bool callAtEnd, Action<WebRequest>? handler, bool release)
    {
        yield return Wait.Frame;
        U.Log(path);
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
