using System.Diagnostics.CodeAnalysis;
using Stage;

namespace Zuzu;

/// <content>Fetches what the home page shows, and how far the child is in its course.</content>
public partial class DataManager
{
    /// <summary>Where the last good answer for the home page lies, for days without a network.</summary>
    private const string HomePageKept = "StageInfoCache";

    /// <summary>The last good reply of each.</summary>
    public JsonData? home_course_data;
    public JsonData? get_course_info;

    /// <summary>Seconds after the start of a planned course in which finishing it is rewarded.</summary>
    public int FinishCXKTime = 1000;

    /// <summary>No answer came, and the one at hand is from an earlier time.</summary>
    public bool HomePageIsOld { get; private set; }

    /// <summary>The error that tells why no answer came for the home page.</summary>
    public int HomePageError { get; private set; } = ErrorCode.NoHomePage;

    /// <summary>What the home page shows: the answer at hand, or a new one. When none comes, the last one counts.</summary>
    /// <param name="callAction">Gets it once; not called when there has never been an answer.</param>
    /// <param name="isclear">Ask the server even if an answer is at hand, cover the page meanwhile, and say so if it fails.</param>
    public Routine? get_home_course_show(Action<JsonData>? callAction, bool isclear)
    {
        HomeCourseDataManger.Instance.GetPKData();
        if (!isclear && callAction != null && IsOfUser(home_course_data))
        {
            callAction(home_course_data);
            return null;
        }
        return Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + "/api/home_page/", [], ToolKit.AboutThisChild(request =>
        {
            HomePageError = request.Status == 200 && !request.Succeeded ? ErrorCode.HomePageRefused : ErrorCode.NoHomePage;
            var answer = request.Succeeded ? request.Data : JsonData.Parse(ZuzuApp.Preferences.Text(HomePageKept));
            if (request.Succeeded && answer != null)
                HomeCourseDataManger.RequireWhole(answer);
            if (!IsOfUser(answer))
            {
                if (isclear)
                    ErrorUI.Instance.SetMsg(HomePageError, () => get_home_course_show(callAction, isclear));
                return;
            }
            HomePageIsOld = !request.Succeeded;
            home_course_data = answer;
            callAction?.Invoke(answer);
            ZuzuApp.Preferences.Set(HomePageKept, answer.ToJson());
        }), isclear), this);
    }

    /// <summary>How far the child is in its course. The school goes by what it was sent, so it gets first what it lacks.</summary>
    /// <param name="callAction">Gets it once the server has answered; a dialog offers to ask again when it does not.</param>
    /// <param name="isclear">Cover the page meanwhile.</param>
    public void Get_Course_Info(Action<JsonData>? callAction, bool isclear)
    {
        var course = Global.userInfo.CurrentClassId;
        if (isclear)
            ShowTip.Instance.ShowCellLoadingobj();
        PreferencesFactory.UploadData(_ =>
        {
            if (course == Global.userInfo.CurrentClassId)
                Ask(course, callAction, isclear);
            if (isclear)
                ShowTip.Instance.EndWaiting();
        });
    }

    /// <summary>The answer knows the user, and is not that of somebody who played here before.</summary>
    private static bool IsOfUser([NotNullWhen(true)] JsonData? homePage) =>
        homePage?.Get("user_info") is { Count: > 0 } user && (user.Text("id") is var id && (id == "" || id == Global.userInfo.UID));

    private void Ask(int course, Action<JsonData>? callAction, bool isclear)
    {
        var parame = new Dictionary<string, object> { ["lessons_id"] = course };
        Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + "/api/lesson/get_course_info/", parame, ToolKit.AboutThisChild(request =>
        {
            if (course != Global.userInfo.CurrentClassId)
                return;
            if (!request.Succeeded || request.Data is not { } data)
            {
                ErrorUI.Instance.SetMsg(ErrorCode.NoCourseInfo, () => Get_Course_Info(callAction, isclear));
                return;
            }
            get_course_info = data;
            callAction?.Invoke(data);
        }), isclear), this);
    }
}
