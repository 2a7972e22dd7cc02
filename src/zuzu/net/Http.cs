using Stage;

namespace Zuzu;

/// <summary>Where everything is on the servers.</summary>
public static partial class Http
{
    // folders of what children send
    public static string RecordDirname = "RecordAudio";
    public static string BookPictureDirname = "BookPicture";

    /// <summary>Accounts and stored user data.</summary>
    public static string serverUrl = ZuzuApp.Settings.Servers.Account;

    /// <summary>The learning API, which alone gets the bearer token.</summary>
    public static string serverUrl2 = ZuzuApp.Settings.Servers.Api;

    public static string downloadUrl = ZuzuApp.Settings.Servers.Content + "/newreconline";
    public static string downloadUrl2 = downloadUrl;
    public static string downloadUrl3 = ZuzuApp.Settings.Servers.Pages + "/download/newreconline";

    /// <summary>Goes before the path of a picture or sound.</summary>
    public static string PicPrefix = ZuzuApp.Settings.Servers.Content;

    public static string privacypolicy = Page("/privacy");
    public static string userprivacypolicy = Page("/userPrivacy");
    public static string kidprivacypolicy = Page("/kidprivacy_1.01.html");
    public static string help_index = Page("/activity/teacher");
    public static string help_tea_index = Page("/activity/payed");
    public static string helpnew_tea_index = Page("/activity/new-teacher");
    public static string pk_buy_page = Page("/activity/pay-order2");
    public static string classfeature = Page("/activity/classfeature?app=lirt");
    public static string classexplain = Page("/activity/classexplain?app=lirt");

    /// <summary>The page that invites friends.</summary>
    public static string fission => Page($"/activity/fission?userId={UserId}&app=lirt");

    /// <summary>The page that an invited friend gets.</summary>
    public static string fissionShare => Page($"/activity/fission-share?Id={UserId}");

    /// <summary>The small picture beside a shared link.</summary>
    public static string sharePicture => Page("/share89.png");

    public static string courseFeaturePage => Page("/activity/" + ZuzuApp.Settings.courseFeaturePagePath);
    public static string publishInfo => Page("/publishInfo");

    /// <summary>The address of a path on the host of the web pages.</summary>
    public static string Page(string path) => ZuzuApp.Settings.Servers.Pages + path;

    /// <summary>Fetches the content that is being tested.</summary>
    public static void UseTestContent() => downloadUrl = downloadUrl2 = ZuzuApp.Settings.Servers.Content + "/newrectest";

    /// <summary>Fetches an address and writes what came of it to the log; a routine for the caller to start.</summary>
    public static IEnumerator<Wait> SendGet(string url) => Nimbo_WebRequest.Exchange(new(HttpMethod.Get, url), WriteToLog);

    /// <summary>The same for a form.</summary>
    public static IEnumerator<Wait> SendPost(string url, HttpContent form) =>
        Nimbo_WebRequest.Exchange(new(HttpMethod.Post, url, form), WriteToLog);

    private static void WriteToLog(WebRequest request) =>
        Log.Info(request.Error == "" ? Secrets.Mask(request.Text) : request.Error);

    private static string UserId => Uri.EscapeDataString(Global.userInfo.UID);
}
