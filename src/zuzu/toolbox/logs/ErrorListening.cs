using Stage;

namespace Zuzu;

/// <summary>Collects the error lines of the log while it lives, and reports them when it is asked to.</summary>
public sealed class ErrorListening : Component
{
    private const int MostKept = 200;

    /// <summary>The last lines that are not reported yet, the oldest first.</summary>
    public List<errorData> allErrorData { get; } = [];

    public void ReceivedLog(string logString, string stackTrace, LogLevel logType)
    {
        if (logType != LogLevel.Error)
            return;
        if (allErrorData.Count == MostKept)
            allErrorData.RemoveAt(0);
        allErrorData.Add(new errorData { logString = logString, stackTrace = stackTrace });
    }

    /// <summary>Reports what was collected. It is forgotten once the school has it; what came meanwhile stays.</summary>
    public void SendErrorMsg()
    {
        var sent = allErrorData.ToList();
        var report = new ErrorInfo { userid = Global.userInfo.UID, error = JsonData.Write(JsonData.Write(sent)) };
        Engine.Start(report.Post(request =>
        {
            if (request.Status == 200)
                allErrorData.RemoveAll(sent.Contains);
        }), this);
    }

    protected override void OnFirstFrame() => Engine.Logged.Add(entry => ReceivedLog(entry.Text, entry.Stack, entry.Level));
}
