using Stage;

namespace Zuzu;

/// <content>Fetches what the home page shows, and how far the child is in its course.</content>
public partial class DataManager
{
    /// <summary>The last good reply of each.</summary>
    public JsonData? home_course_data;
    public JsonData? get_course_info;

    /// <summary>Seconds after the start of a planned course in which finishing it is rewarded.</summary>
    public int FinishCXKTime = 1000;

    /// <summary>What the home page shows: the answer at hand, or a new one.</summary>
    /// <param name="callAction">Gets it once; not called when the fetch fails.</param>
    /// <param name="isclear">Ask the server even if an answer is at hand, and cover the page meanwhile.</param>
    public Routine? get_home_course_show(Action<JsonData>? callAction, bool isclear)
    {
        HomeCourseDataManger.Instance.GetPKData();
        if (home_course_data != null && !isclear && callAction != null)
        {
            callAction(home_course_data);
            return null;
        }
        return Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + "/api/home_page/", [], request =>
        {
            if (!request.Succeeded || request.Data is not { } data)
                return;
            home_course_data = data;
            callAction?.Invoke(data);
        }, isclear), this);
    }

    /// <summary>How far the child is in its course.</summary>
    /// <inheritdoc cref="get_home_course_show" path="/param"/>
    public void Get_Course_Info(Action<JsonData>? callAction, bool isclear)
    {
        var course = Global.userInfo.CurrentClassId;
        var parame = new Dictionary<string, object> { ["lessons_id"] = course };
        Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + "/api/lesson/get_course_info/", parame, request =>
        {
            if (!request.Succeeded || request.Data is not { } data || course != Global.userInfo.CurrentClassId)
                return;
            get_course_info = data;
            callAction?.Invoke(data);
        }, isclear), this);
    }
}
