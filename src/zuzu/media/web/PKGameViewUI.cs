using Stage;
using static Zuzu.WebAddress;

namespace Zuzu;

/// <summary>The web pages of contests and races. Its close handlers run only when the page has switched the course.</summary>
public sealed class PKGameViewUI : WebPageWithBar<PKGameViewUI>
{
    private bool hasSwitchedCourse;

    protected override Dictionary<string, Action<WebMessage>> Paths => new(RacePaths) { ["ShowMyClass"] = ShowMyClass };

    protected override bool WaitsUntilFinished => true;

    /// <param name="httpstr">The address; the parameters that it has keep their values.</param>
    /// <param name="id">The stage of the game.</param>
    /// <param name="initfuc">A script for the start and the end of each load.</param>
    /// <param name="received">Gets every message of the page.</param>
    /// <param name="type">Left for scripts.</param>
    public void OpenWebview(string httpstr, int id, string? initfuc = null, Action<WebMessage>? received = null, int type = 0)
    {
        hasSwitchedCourse = false;
        var address = With(OnOwnHost(httpstr), UserId, WebAddress.Version, App, Market, ("id", id), Book, ("stage", id),
            PageKind);
        Open(address, initfuc, received);
    }

    public void OnShowMyClass(int LessonId)
    {
        hasSwitchedCourse = true;
        Global.userInfo.CurrentClassId = LessonId;
    }

    protected override void TellOfClose()
    {
        if (hasSwitchedCourse)
            base.TellOfClose();
    }

    protected override void OnRemoved()
    {
        if (hasSwitchedCourse)
            HomeCourseDataManger.Instance.get_home_course_show(null, isclear: true);
    }

    private void ShowMyClass(WebMessage message)
    {
        OnShowMyClass(message.Int("LessonId"));
        Close(message);
    }
}
