using Table = System.Collections.Generic.Dictionary<string, object>;

namespace Zuzu;

/// <summary>Through this the park, the race and the festival speak to the school. Every failure is reported.</summary>
public sealed partial class LC_HttpMgr : SingleFramework<LC_HttpMgr>
{
    /// <summary>The child's rank as the school is told it.</summary>
    public readonly LC_LevelData LC_UserData = new();

    /// <summary>A training game of the race's room is being played.</summary>
    public bool isSpecialFreeFrain;

    /// <summary>A training game of the race's sign-up page is being played.</summary>
    public bool isFreeFrain;

    private Action? requestFailCall, dataCodeFailCall;

    /// <summary>What was sent ahead of its page and has failed; null once the page has come.</summary>
    private List<Action>? unsent;

    private bool isAhead;

    /// <summary>Whether the hall shows the way to the race.</summary>
    public bool IsRaceShow { get; set; }

    private static string Api => Http.serverUrl2 + "/api/";
    private static (string, object) User => ("user_id", Global.userInfo.UID);
    private static (string, object) Book => ("book_id", DataManager.Instance.GetAppStage());

    public override void Init()
    {
        Object.KeepAcrossScenes();
        Nimbo_Messager.Instance.AddListener<Msg_CountStar>(CalculaStar);
    }

    /// <summary>Asks for something and hands over the "data" of the reply.</summary>
    public void Get(HttpGetMode getMode, Action<JsonData?>? _successCall, bool showTip = false) =>
        Ask(getMode, getMode.Url, _successCall, showTip);

    /// <summary>Sends a table and hands over the whole reply.</summary>
    public void Post(string url, Table parames, Action<JsonData>? _successCall, bool showTip = false) =>
        Send(url, parames, HoldsTwenty, reply => _successCall?.Invoke(reply), showTip);

    /// <summary>What to do, once, when the school next answers a question with an error status.</summary>
    public LC_HttpMgr OnRequestFaill(Action? _failCall)
    {
        requestFailCall = _failCall;
        return this;
    }

    /// <summary>What to do, once, when the school next refuses a question in its reply.</summary>
    public LC_HttpMgr OnDataCodetFaill(Action? _failCall)
    {
        dataCodeFailCall = _failCall;
        return this;
    }

    public void CallRequestFail() => Interlocked.Exchange(ref requestFailCall, null)?.Invoke();

    public void CallDataCodeFail() => Interlocked.Exchange(ref dataCodeFailCall, null)?.Invoke();

    public void PostError(string url, string info) => ErrorShare.Instance.ShowErrorShareUI($"info : {info} \nurl : {url}");

    public string GetJsonDataTostring(JsonData? _jd) => _jd?.ToString() ?? "";

    public int GetJsonDataToInt(JsonData? _jd, int defuatValue = 0) =>
        int.TryParse(_jd?.ToString(), out var value) ? value : defuatValue;

    /// <summary>
    /// Sends without a page what belongs to one, because the app may be closed before it comes. What fails waits for <see cref="SendRest"/>.
    /// </summary>
    internal void SendAhead(Action send)
    {
        (isAhead, unsent) = (true, []);
        try
        {
            send();
        }
        finally
        {
            isAhead = false;
        }
    }

    /// <summary>The page has come: what has failed is sent once more, and from now on failures are reported.</summary>
    internal void SendRest()
    {
        var rest = unsent;
        unsent = null;
        rest?.ForEach(static send => send());
    }

    private static bool IsExact(string code) => code is "200" or "201";

    private static bool HoldsTwenty(string code) => code.Contains("20");

    private static HttpGetMode Query(string url, params (string Name, object Value)[] fields)
    {
        var query = new HttpGetMode(url);
        foreach (var (name, value) in fields)
            query.addParam(name, value);
        return query;
    }

    private void Ask(HttpGetMode query, string reported, Action<JsonData?>? then, bool showTip) =>
        Engine.Start(ToolKit.GetHttp(query.Url, request =>
        {
            if (Passes(request, reported, IsExact, CallRequestFail, CallDataCodeFail))
                then?.Invoke(request.Data);
        }, showTip), this);

    /// <summary>
    /// Tells the school at once what a page tells it at the press of a button, because the app may be closed before. A failure is silent:
    /// the page makes up for it.
    /// </summary>
    private void TellEarly(string url, Table table, Action? agreed = null) =>
        Engine.Start(ToolKit.PostHttp(url, table, request =>
        {
            if (request.Succeeded)
                agreed?.Invoke();
        }), this);

    private void Send(string url, Table table, Action? then, bool showTip) =>
        Send(url, table, IsExact, _ => then?.Invoke(), showTip);

    private void Send(string url, Table table, Func<string, bool> accepts, Action<JsonData> then, bool showTip,
        Action? lost = null, Action? refused = null)
    {
        var waiting = isAhead ? unsent : null;
        Engine.Start(ToolKit.PostHttp(url, table, request =>
        {
            if (waiting != null && waiting == unsent && !IsTaken(request, accepts))
                waiting.Add(() => Send(url, table, accepts, then, showTip, lost, refused));
            else if (Passes(request, url, accepts, lost, refused))
                then(request.Json!);
        }, showTip && waiting == null), this);
    }

    private static bool IsTaken(WebRequest request, Func<string, bool> accepts) =>
        !request.IsHttpError && !request.IsNetworkError && accepts(request.Code);

    private bool Passes(WebRequest request, string url, Func<string, bool> accepts, Action? lost, Action? refused)
    {
        if (IsTaken(request, accepts))
            return true;
        var isLost = request.IsHttpError || request.IsNetworkError;
        (isLost ? lost : refused)?.Invoke();
        PostError(url, isLost ? $"request.responseCode {request.Status}" : request.Text);
        return false;
    }
}
