using System.Globalization;
using Stage;
using static Zuzu.WebAddress;

namespace Zuzu;

/// <summary>The page that helps parents with a course; which one, depends on the kind of class.</summary>
public sealed class CounselorViewUI : WebPageWithBar<CounselorViewUI>
{
    private static HomeCourseDataManger Courses => HomeCourseDataManger.Instance;

    protected override Dictionary<string, Action<WebMessage>> Paths => new(UsualPaths)
    {
        ["ShowMyClass"] = ShowMyClass,
        ["goWx"] = message => CopyForWeChat(message["name"], "课程顾问_点击添加", TellOfFailure),
        ["copy_gowx"] = message => CopyForWeChat(message["content"], "专题活动_复制内容", TellOfFailure),
    };

    /// <summary>Opens the page of the current course.</summary>
    public void OpenWebviewWithRectobj(string? initfuc = null, Action<WebMessage>? received = null)
    {
        var page = Courses.is_OneParts ? OnOwnHost(PageOfCurrentClass()) : Http.help_index;
        var address = Courses.HasCompanions
            ? ForCourse(page, CurrentEntry())
            : ForTeacher(page, Courses.curr_lessons_info?.Text("wechatcfg_id") ?? "");
        Open(address, initfuc, received);
    }

    /// <summary>Opens the page of an entry of the catalogue.</summary>
    public void OpenWebviewWithRectobj(int id, Action<WebMessage>? received = null)
    {
        var entry = id.ToString(CultureInfo.InvariantCulture);
        var address = Courses.GetClassTypeByEachId(entry) == CourseType.OldPackage
            ? ForTeacher(Http.help_index, Courses.GetWechatByEachId(id))
            : ForCourse(Http.help_tea_index, entry);
        Open(address, null, received);
    }

    /// <summary>Left for scripts: this page switches no course.</summary>
    public void OnShowMyClass(int LessonId)
    {
    }

    private static string PageOfCurrentClass() => Courses.curr_class_type switch
    {
        CourseType.TrialClass when Courses.curr_class_info?.Get("each_info")?.Text("version_min") is { Length: > 0 } => Http.helpnew_tea_index,
        CourseType.TrialClass or CourseType.Class => Http.help_tea_index,
        CourseType.Planned or CourseType.PlannedAgain => Http.helpnew_tea_index,
        _ => Http.help_index,
    };

    private static string CurrentEntry() =>
        Courses.curr_class_info is { } current ? (Courses.HaveItemCourse(current.Text("course")) ?? current).Text("each") : "";

    private static string ForCourse(string page, string entry) =>
        With(page, Book, UserId, WebAddress.Version, App, Market, ("id", entry));

    private static string ForTeacher(string page, string teacher) =>
        With(page, Book, UserId, WebAddress.Version, App, ("tea_id", teacher));

    private void ShowMyClass(WebMessage message)
    {
        Close(message);
        OnShowMyClass(message.Int("LessonId"));
    }
}
