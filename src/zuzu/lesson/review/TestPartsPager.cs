using Stage;

namespace Zuzu;

/// <summary>The page of a chapter's test: it invites the child, or shows its best result.</summary>
public sealed partial class TestPartsPager : SingleFrameworkWithTemplate<TestPartsPager>
{
    private const double InvitationSeconds = 7.4;
    private const int Minute = 60, Hour = 3600, Day = 86400;

    /// <summary>In the order of their badges.</summary>
    private static readonly string[] Grades = ["继续努力", "良好", "优秀", "非常优秀"];

    [Child("Panel0")] private SceneObject invitation = null!;
    [Child("Panel1")] private SceneObject result = null!;
    [Child("Text_Title")] private Label title = null!;
    [Child("Btn_BackWorlds")] private Button back = null!;
    [Child("Panel0/Button_Voice")] private Button voiceButton = null!;
    [Child("Panel0/Button_Voice/voice_icon")] private Animator voiceIcon = null!;
    [Child("Panel0/Button_Voice/audio")] private SoundSource voice = null!;
    [Child("Panel1/EnergyBGS")] private Picture energyBar = null!;

    private CustomWorld thisworld = null!;
    private List<JsonData> results_data = [];
    private List<JsonData> chapter_review_data = [];
    private JsonData? best_results_data;
    private Motion? hush;

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;
    private static bool HasChapters => Course.curr_class_type != CourseType.TrialClass;
    private static string CourseName => Course.curr_lessons_info?.Text("name") ?? "";

    private static string ChapterLine =>
        HasChapters ? $"第{ToolKit.NumberToChinese(Course.CurrZJIndex)}章  {Course.SeleZhangJieInfo?.Text("name")}" : CourseName;

    /// <summary>1小时2分钟5秒; nothing for no time.</summary>
    public static string TimeText(int seconds) =>
        Count(seconds / Day, "天") + Count(seconds % Day / Hour, "小时") + Count(seconds % Hour / Minute, "分钟") + Count(seconds % Minute, "秒");

    public override void Init() => InitUI();

    /// <summary>Asks the school; without its answer there is nothing but the way back.</summary>
    public void InitUI()
    {
        thisworld = (CustomWorld)GameManager.Instance!.Worlds.Selected!;
        back.Clicked.Set(ClosePanel);
        var test = new Dictionary<string, object> { ["newlessons_id"] = Global.userInfo.CurrentClassId, ["worlddata_id"] = thisworld.id };
        Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + "/api/lesson/chapter_review_result/", test, Take, showTip: true), this);
    }

    public void InitPanel0UI()
    {
        invitation.Visible = true;
        Write(invitation, "Text_Name", HasChapters ? CourseName : "");
        Write(invitation, "Text_Name1", ChapterLine);
        invitation.Find<Button>("Button_Begin")!.Clicked.Set(Begin);
        voiceButton.Clicked.Set(Invite);
        Invite();
    }

    public void InitPanel1UI()
    {
        var best = best_results_data!;
        var (earned, possible) = (best.Int("nl_get"), best.Int("nl_all"));
        result.Visible = true;
        Write(result, "Text_Name1", ChapterLine);
        Write(result, "Text_Name", Global.userInfo.Name is "" ? "Zuzu" : Label.Literal(Global.userInfo.Name));
        energyBar.Amount = possible == 0 ? 0 : (float)earned / possible;
        Write(result, "Text_Energy", $"{earned}/<color=#000000>{possible}</color>");
        Write(result, "Text_Content",
            $"测评共{best.Int("total")}题，用时{TimeText(best.Int("time"))}                 正确{Right(best)}题，错误{best.Int("wrong")}题");
        if (results_data.Count > 1)
            Write(result, "Text", "测评最优结果展示");
        foreach (var (place, grade) in Grades.Index())
            result.Find($"Level{place + 1}")!.Visible = grade == best.Text("result_state");
        result.Find<Button>("Button_Begin")!.Clicked.Set(Begin);
        result.Find<Button>("Button_Detail")!.Clicked.Set(ShowDetailPanel);
    }

    /// <summary>From the details back to the result, and from there home.</summary>
    public void ClosePanel()
    {
        if (details.Visible)
            (title.Text, details.Visible, result.Visible) = ("章节测评", false, true);
        else
            ToolKit.GoTo("MainPage");
    }

    private static string Count(int amount, string unit) => amount > 0 ? $"{amount}{unit}" : "";

    private static int Right(JsonData attempt) => attempt.Int("total") - attempt.Int("wrong");

    private static void Write(SceneObject panel, string label, string text) => panel.Find<Label>(label)!.Text = text;

    private void Take(WebRequest reply)
    {
        if (reply.Status != 200 || reply.Data is not { IsObject: true } data)
            return;
        results_data = [.. data.Get("results")?.Items ?? []];
        chapter_review_data = [.. data.Get("chapter_review_data")?.Items ?? []];
        best_results_data = data.Get("best_result");
        if (results_data.Count == 0)
            InitPanel0UI();
        else if (best_results_data != null)
            InitPanel1UI();
    }

    private void Invite()
    {
        if (voice.IsPlaying)
            return;
        voice.Play();
        voiceIcon.Set("play");
        hush?.Kill();
        hush = this.Later(InvitationSeconds, () => voiceIcon.Unset("play"));
    }

    private void Begin() => GameHelper.OpenPart((CustomLevel)thisworld.Levels!.Items[0], withTitle: false);
}
