using Stage;

namespace Zuzu;

/// <summary>The plain page of a lesson: its parts in a row. For older packages, courses without a plan, and challenges.</summary>
public sealed class PartsPager : BasePager<PartsPager>
{
    private const int ForReport = 10;

    [Child("PartsPage/Cell2/Text_Title")] private Label _Text_Text_Title = null!;
    [Child("PartsPage/Cell2/Text_Title2")] private Label _Text_Text_Title2 = null!;
    [Child("PartsPage/Cell2/LevelEnergy/Text_AllEnergy")] private Label _Text_Text_AllLvEnergy = null!;
    [Child("PartsPage/Cell2/Btn_BackWorlds")] private Button _Button_Btn_BackWorlds = null!;
    [Child("PartsPage/Cell8/blanktem")] private SceneObject BlankItem = null!;
    [Child("PartsPage/Cell8/ScrollView_Part/Viewport/Content")] private Row row = null!;
    [Child("PartsPage/Zuzu")] private HomeMascot mascot = null!;

    private CustomWorld customWorld = null!;

    public PartsPager() => isInitOnAwake = true;

    public override int pagerID => 2002;

    /// <summary>The energy that the lesson can give, with that for its report, and has given.</summary>
    public float LevelAllScore { get; set; }
    public float LevelNowScore { get; set; }

    private static bool IsChallenge => LessonPage.IsChallenge;
    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    protected override void InitComponent()
    {
        customWorld = (CustomWorld)GameManager.Instance!.Worlds.Selected!;
        Global.lastPartMenuSceneName = !IsChallenge;
        if (!IsChallenge)
        {
            Global.setting.LastIntoWorldNumber = customWorld.number;
            Global.setting.isStayMonsterHouse = false;
        }
        GetLevelScore();
        InitLevelInfo();
        Global.BeginPager(IsChallenge ? "怪兽屋一话导航" : "主线课程一话导航");
    }

    protected override void BindingEvent() => _Button_Btn_BackWorlds.Clicked.Add(GoBack);

    protected override void _Start()
    {
        PartRow.Fill(row, BlankItem, "拓展练习");
        mascot.Say(customWorld.Completed ? "choose-part" : "choose-lesson");
    }

    private void GetLevelScore()
    {
        var (all, now) = LessonPage.Energy(customWorld, ofChallenges: IsChallenge && Course.curr_class_type == 2);
        LevelAllScore = all + ForReport;
        LevelNowScore = now + (customWorld.ReportShare ? ForReport : 0);
        _Text_Text_AllLvEnergy.Text = $"<color=#FF7B9CFF>{LevelNowScore}</color>/{LevelAllScore}";
    }

    private void InitLevelInfo() => (_Text_Text_Title.Text, _Text_Text_Title2.Text) = IsChallenge
        ? (LessonPage.ChallengeTitle, "")
        : (customWorld.storyname, $"第{DataManager.Instance.GetMainIndex(customWorld.number)}节   {customWorld.name}");

    private void GoBack() => LessonPage.Leave(toMonsterHouse: IsChallenge || Course.worldisGSW(customWorld.id));
}
