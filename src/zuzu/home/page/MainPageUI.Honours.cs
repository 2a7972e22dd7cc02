using Stage;

namespace Zuzu;

/// <content>The reward for finishing a course, and praise for the child's explanations.</content>
public sealed partial class MainPageUI
{
    private const string RewardIsNews = "Get_StudyAwardTip";

    /// <summary>Who asks for the panel of the reward.</summary>
    private const int FromQueue = 0, FromButton = 1;

    /// <summary>A course with a plan is finished with so many lessons.</summary>
    private const int LessonsForReward = 6;

    /// <summary>Offers the reward: once by itself (0), and whenever its button is pressed (1).</summary>
    public void ShowGet_StudyAwardTip(int type)
    {
        var package = HCDataMgr.GetFinish_class_award("1") == 1 ? HCDataMgr.GetFinish_class_Data("1") : null;
        var isFinished = package != null && IsFinished(package);
        if (isFinished)
            _getStudyAward.Object.Find<StoredMotion>("Image")!.Play();
        if (type == FromQueue)
        {
            if (package != null && PreferencesFactory.GetBool(RewardIsNews, true) && IsUnderWay(package))
                MakeRewardPanel().IsAuto = true;
            else
                HomeNotice.End(HomeNotice.Reward);
        }
        else if (package != null)
        {
            var panel = MakeRewardPanel();
            if (isFinished)
                panel.FinishTask();
            panel.Speak();
        }
    }

    /// <summary>Tells of the explanations that were found excellent, and leads to the last of them.</summary>
    public void ShowGoodTeacherUI()
    {
        List<JsonData> praised = [.. HCDataMgr.excellent_file_voice_pop_up?.Items ?? []];
        if (praised is not [.., var last])
        {
            HomeNotice.End(HomeNotice.Praise);
            return;
        }
        HCDataMgr.excellent_file_voice_pop_up = null; // the notices come round again after a chapter
        var notice = MakeNotice("Tips/WorldTip12", HomeNotice.Praise);
        var words = notice.Find<Label>(praised.Count == 1 ? "BG_3/Text_T3" : "BG_2/Text_T2")!;
        words.Object.Parent!.Visible = true;
        words.Text = praised switch
        {
            [var first, var second] => $"【{NameOf(first)}】  【{NameOf(second)}】",
            [var first, var second, ..] => $"【{NameOf(first)}】  【{NameOf(second)}】等{praised.Count}个内容",
            _ => $"第{NumberOf(last)}节  {NameOf(last)} \n{HCDataMgr.GetLClassName(last.Text("lesson_id"))}",
        };
        notice.Find<Label>("Text_Cont")!.Text = $"X<size=40>{praised.Count}</size>次";
        notice.Find<Button>("Button")!.Clicked.Add(() =>
        {
            notice.Remove();
            OpenPraised(last);
        });
        var told = Http.serverUrl2 + "/api/lesson/close_excellent_file_voice_pop_up/";
        Engine.Start(ToolKit.PostHttp(told, [], static _ => { }), HCDataMgr);
    }

    /// <summary>Opens the little teacher of the praised lesson.</summary>
    private void OpenPraised(JsonData praised)
    {
        if (LessonOf(praised) is not { } lesson || HCDataMgr.GetLClassName(praised.Text("lesson_id")) == "")
        {
            HomeNotice.End(HomeNotice.Praise);
            return;
        }
        var course = praised.Int("lesson_id");
        GoToStudy(course, () =>
        {
            Global.IsFastOpenTea = true;
            DataManager.Instance.InitGameData(NumberOf(praised), lesson, course, isComplete: true, DataManager.OpensLesson);
        });
    }

    private static WorldInfo? LessonOf(JsonData praised) => DataManager.Instance.GetworlddataById(praised.Int("world_data_id"));

    private static string NameOf(JsonData praised) => LessonOf(praised)?.worldData.Text("name") ?? "";

    private static int NumberOf(JsonData praised) =>
        HCDataMgr.GetLClassIndex(praised.Text("lesson_id"), praised.Text("world_data_id"));

    private Get_StudyAwardTip MakeRewardPanel()
    {
        PreferencesFactory.SetBool(RewardIsNews, false);
        return Library.Template("activity/Get_StudyAwardTip").Copy(Object).Get<Get_StudyAwardTip>()!;
    }

    private static bool IsUnderWay(JsonData package) => package.Int("type") == CourseType.TrialClass
        ? package["each_info"].Get("systerm_info")?.Text("id") != HomeCourseDataManger.EndlessClass
        : package["each_info"].Get("class_schedule")?.Text("is_active") == "True";

    private static bool IsFinished(JsonData package)
    {
        var course = package["each_info"];
        if (package.Int("type") == CourseType.TrialClass)
            return Global.userInfo.report_create.Split(',')
                .Contains($"{course.Text("newlessons_id")}#{course["lessons_info"].Numbers("zx_order").Count}");
        return HomeCourseDataManger.WeeksOf(package).SelectMany(static week => week["lessons"].Items)
            .Count(static lesson => lesson.Text("is_learned") == "True") >= LessonsForReward;
    }
}
