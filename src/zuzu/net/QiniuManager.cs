using System.Net.Http.Headers;
using Stage;

namespace Zuzu;

/// <summary>Stores one picture or recording where others can see it. Each upload has an object of its own, which goes when it is done.</summary>
public class QiniuManager : Component
{
    public const int Stored = 200;
    public const int TimedOut = 222;

    /// <summary>The file is not there, or not what it should be; nothing was sent.</summary>
    public const int Unreadable = 415;

    private const double MaxTime = 120;

    /// <summary>Stores the bytes under a name.</summary>
    /// <param name="callAction">Hears once how it went: <see cref="Stored"/>, <see cref="TimedOut"/> or what the server says.</param>
    public void UploadData(byte[] data, string fileName, Action<int>? callAction) => Engine.Start(Deliver(data, fileName, callAction), this);

    private IEnumerator<Wait> Deliver(byte[] data, string name, Action<int>? callAction)
    {
        var code = 0;
        var end = Clock.Time + MaxTime;
        Engine.Start(Upload(data, name, result => code = result), this);
        yield return Wait.Until(() => code != 0 || Clock.Time > end);
        callAction?.Invoke(code == 0 ? TimedOut : code);
        Object.Remove();
    }

    private IEnumerator<Wait> Upload(byte[] data, string name, Action<int> done)
    {
        WebRequest? permit = null;
        var token = "";
        yield return Wait.For(Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + "/api/upload_token/", new() { ["key"] = name }, request =>
        {
            permit = request;
            token = request.Succeeded ? request.Data!.Text("token") : "";
        }), this));
        if (token == "")
        {
            Refuse(permit!, done);
            yield break;
        }
        var file = new ByteArrayContent(data) { Headers = { ContentType = new MediaTypeHeaderValue("application/octet-stream") } };
        var form = new MultipartFormDataContent { { new StringContent(token), "token" }, { new StringContent(name), "key" }, { file, "file", "file" } };
        Nimbo_WebRequest.Instance.Post(Http.PicPrefix + "/", form, request =>
        {
            if (request.Succeeded)
                done(Stored);
            else
                Refuse(request, done);
        });
    }

    /// <summary>Tells the school what went wrong; without a network there is nobody to tell.</summary>
    private static void Refuse(WebRequest request, Action<int> done)
    {
        if (request.IsNetworkError)
        {
            done(TimedOut);
            return;
        }
        var code = int.TryParse(request.Code, out var said) && said != Stored ? said : (int)Math.Max(request.Status, 400);
        Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + "/api/sop/error_info", new()
        {
            ["data"] = JsonData.Write(new { Code = code, Text = request.Text }),
        }), DataManager.Instance);
        done(code);
    }
}
