using Stage;

namespace Zuzu;

/// <summary>The monster house: a tower with a door for each challenge of the course.</summary>
public sealed partial class MonsterPager : BasePager<MonsterPager>
{
    /// <summary>In the child's store: it has had the guide.</summary>
    internal const string GuideSeen = "怪兽屋升级第一次";

    /// <summary>On the device: somebody has been here.</summary>
    private const string Visited = "怪兽屋第一次";

    private const int Locked = 0, FirstLaugh = 2, LastLaugh = 3, Welcome = 5;
    private const double BetweenLaughs = 7;

    /// <summary>0 answers a locked door, 2 and 3 are laughter, 5 greets at the first visit.</summary>
    public List<Clip> audioClips = [];

    [Child("MonsterPage")] private SoundSource audioSource = null!;
    [Child("MonsterPage/Cell2/Btn_BackWorlds")] private Button back = null!;
    [Child(Ground + "/magicBook")] private Button magicBook = null!;
    [Child(Ground + "/grade")] private SceneObject stageSign = null!;
    [Child("MonsterPage/getAllTip")] private SceneObject getAllTip = null!;

    private List<int>? laughType;

    public override int pagerID => 2004;

    /// <summary>The child comes from the page of a lesson's ordinary parts.</summary>
    public bool isFormPartScene { get; private set; }

    public bool isGuide { get; private set; }

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    public static bool IsNeedGudie() => PreferencesFactory.GetString(GuideSeen) == "" && MainManager.Instance.isUpdateOver;

    public static void Button_Btn_BackWorlds_onClick() => WayOn.Home();

    public void GuideMonster() => isGuide = Global.setting.NewUpdateGuideBo && IsNeedGudie();

    /// <summary>Somebody laughs, and again after a while, as long as the page is there.</summary>
    public void PlayMonsterLaughAudio()
    {
        if (Removed || audioClips.ElementAtOrDefault(ToolKit.LimetRandom(ref laughType, FirstLaugh, LastLaugh)) is not { } laugh)
            return;
        GameSounds.Play(laugh);
        this.Later(laugh.Length + BetweenLaughs, PlayMonsterLaughAudio);
    }

    /// <summary>Speaks on the page's own channel.</summary>
    public void Talk(Clip clip)
    {
        audioSource.Clip = clip;
        audioSource.Play();
    }

    /// <summary>Speaks, unless such a line is still being said.</summary>
    public void PlaAudio(Clip clip)
    {
        if (!audioSource.IsPlaying)
            Talk(clip);
    }

    public void PlayMonsterLockAudio() => PlaAudio(audioClips[Locked]);

    protected override void InitComponent()
    {
        isFormPartScene = Global.lastPartMenuSceneName && Global.setting.isStayMonsterHouse;
        Global.lastPartMenuSceneName = GlobalFunManager.isPartToWorld = false;
        Global.setting.lastMenuSceneName = "MonsterHouse";
        magicBook.Clicked.Add(Button_Btn_BackWorlds_onClick);
        var isPreschool = Global.userInfo.StudyStage == "幼升小";
        stageSign.Find(isPreschool ? "Text1" : "Text2")!.Visible = true;
        Global.BeginPager(isPreschool ? "幼小怪兽屋" : "一年级怪兽屋");
        ToolKit.PartShowType = LevelAbType.Monster;
    }

    protected override void BindingEvent()
    {
        back.Clicked.Add(Button_Btn_BackWorlds_onClick);
        InitMonster();
        PlayMonsterLaughAudio();
        GuideMonster();
        ToolKit.UM_Event("怪兽屋");
    }

    protected override void BeforeShow()
    {
        CheckOrLoadObject();
        if (isGuide)
        {
            isGuide = false;
            MonsterGuide.simpleShow(Object.Parent);
        }
        else if (ZuzuApp.Preferences.Text(Visited) == "")
        {
            ZuzuApp.Preferences.Set(Visited, "true");
            if (!getAllTip.Visible && Course.curr_class_type >= 0)
                this.Say(audioClips[Welcome]);
        }
    }
}
