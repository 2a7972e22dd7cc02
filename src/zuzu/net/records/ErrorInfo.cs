using Stage;

namespace Zuzu;

/// <summary>What the school is told when something went wrong.</summary>
public class ErrorInfo
{
    public string userid = "";
    public string error = "";

    internal IEnumerator<Wait> Post(Action<WebRequest> answered) =>
        ToolKit.PostHttp(Http.serverUrl2 + "/api/sop/error_info", new() { ["data"] = JsonData.Write(this) }, answered);
}
