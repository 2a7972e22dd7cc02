using Stage;

namespace Zuzu;

/// <summary>The gate of the park. It lies over the hall of games, and leads there, to the contest, to the race or home.</summary>
public sealed partial class LC_PKHall : SingleFrameworkWithTemplate<LC_PKHall>
{
    /// <summary>A child that comes back from a run has passed the gate by then.</summary>
    private const double SecondsToWelcome = 0.6;

    [Child("Menu/Image_Robo")] public Button Image_Robo = null!;
    [Child("Menu/Image_Game")] public Button Image_Game = null!;
    [Child("Menu/Image_Pk")] public Button Image_Pk = null!;

    [Child("Menu/Image_Ox")] private Button festival = null!;
    [Child("btn_back")] private Button btn_back = null!;
    [Child("Btn_Exchange")] private Button exchange = null!;
    [Child("Btn_ClassWorld")] private Button classWorld = null!;
    [Child("Zuzu")] private SceneObject mascot = null!;
    [Child("Menu/Image_Game/fingerGuide")] private SceneObject fingerGuide = null!;

    public Clip welcome = null!, logInFirst = null!;

    public override void Init()
    {
        if (!MainManager.Instance.isUpdateOver)
        {
            Object.Remove();
            return;
        }
        // unless the contest's room says otherwise, the next race is one of the season
        (PKA_GlobalData.QuestionIDOfCsv, PKA_GlobalData.Current_GameType) = (PKA_GlobalData.OldTable, PK_GameType.Robo);
        classWorld.Object.Visible = DataManager.Instance.IsSmallApp;
        BindButtons();
        ShopDataManager.Instance.GetGiftList(static _ => { }, Object, isclear: false);
        ShowGames();
        PreferencesFactory.SetFlag("lc.pkh");
        fingerGuide.Visible = !Image_Robo.Object.Visible && WeeklyContest.Current == null
            && LC_PersistentData.Instance is { Guide: 0, Guide_Niu: 0 } && PreferencesFactory.GetInt("lc.e") == 0;
        Nimbo_Messager.Instance.AddListener<MessageCallBack>(OnChangeRefreshUi);
    }

    public void AskAgain() => HomeCourseDataManger.Instance.Renew(() => this.Live()?.ShowGames());

    public void OnBackMainPage() => ToolKit.GoTo("MainPage");

    public void OnShowExchangeUI() => ExChangeUI.simpleShow();

    protected override void OnShown()
    {
        ConfirmAward();
        Engine.Start(Welcome(), this);
    }

    /// <summary>Not in <see cref="Init"/>: whoever makes a page shows it afterwards.</summary>
    protected override void OnFirstFrame()
    {
        if (Global.isFastOpenPKRoom && WeeklyContest.Current != null)
            OpenContestRoom();
        Global.isFastOpenPKRoom = false;
    }

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<MessageCallBack>(OnChangeRefreshUi);

    private void ShowGames()
    {
        Image_Robo.Object.Visible = HomeCourseDataManger.Instance.IsShowRoboGame();
        mascot.Visible = !Image_Robo.Object.Visible;
        InitImage_PkUI();
    }

    private void BindButtons()
    {
        btn_back.Clicked.Add(OnBackMainPage);
        exchange.Clicked.Add(OnShowExchangeUI);
        classWorld.Clicked.Add(() =>
        {
            Global.FastOpenClassWorld = true;
            OnBackMainPage();
        });
        Image_Robo.Clicked.Add(OpenRaceHall);
        Image_Game.Clicked.Add(OpenGameHall);
        festival.Clicked.Add(static () => LC_CattleTask.Instance.Enter());
    }

    private IEnumerator<Wait> Welcome()
    {
        yield return Wait.RealSeconds(SecondsToWelcome);
        if (!LC_InviePanel.isSimpleShow() && !awardTip.Visible && !noContest.Visible)
            this.Say(welcome);
    }

    private void OpenRaceHall()
    {
        LC_RaceHall.Open();
        hide();
    }

    private void OpenGameHall()
    {
        fingerGuide.Visible = false;
        hide();
        LC_PersistentData.Instance.IsFirstEnter();
        LC_GameHall.Instance.Show();
        LC_DailyTasks.Inst?.PutAway();
    }
}
