using Stage;

namespace Zuzu;

/// <summary>The waiting room before every game of the season: four seats, or ten for the final.</summary>
public sealed class LC_RaceRoom : WaitingRoom<LC_RaceRoom>
{
    private const string GameName = "Pindle思维口算酷跑-", btnStr1 = "开始游戏", btnStr2 = "开始比赛";
    private const float SoonestFinalist = 0.4f, LatestFinalist = 0.8f;
    private const int ThreePointLevel = 2, SchoolGroup = 2;

    /// <summary>The score and the seconds of a result without a game.</summary>
    private const int MadeUpResult = 180;

    [Child("Page/raceLevel")] private LC_RaceLevel raceLevel = null!;
    [Child("Page/Badge/txt_level")] private Label txt_level = null!;
    [Child("Page/BG")] private SceneObject BG = null!;
    [Child("Page/startTip")] private SceneObject startTip = null!;
    [Child("Page/sites_4")] private LC_RoomSite[] sites_4 = [];
    [Child("Page/sites_10")] private LC_RoomSite[] sites_10 = [];

    private List<string> AI_nameList = [], AI_avatarList = [];
    private int AIIndex;

    /// <summary>After it no race that counts may begin here.</summary>
    private DateTime closes;

    public bool isFinalsRace { get; private set; }

    /// <summary>The figure that all wear here.</summary>
    public int current_character { get; private set; }

    public override LC_RoomSite[] sites => isFinalsRace ? sites_10 : sites_4;

    protected override SceneObject SideList => raceLevel.Object;
    protected override float SecondsToArrive =>
        isFinalsRace ? ToolKit.Random(SoonestFinalist, LatestFinalist) : base.SecondsToArrive;
    protected override float SecondsToGetReady => isFinalsRace ? 0 : base.SecondsToGetReady;

    private static LC_RaceDataMgr Race => LC_RaceDataMgr.Instance;

    /// <summary>Shows the room of a step in front of the pages of the park, with nobody in it yet.</summary>
    public static void Open(RaceTimeLine step, bool isFinals)
    {
        simpleShow(LC_GameHall.Inst?.Object.Parent);
        Instance.Object.SiblingIndex = int.MaxValue;
        Instance.InitRoom(step, isFinals);
        if (isFinals && !Race.isRealRace)
            Instance.SetFinalsSimulationTitle();
    }

    /// <summary>Back in the park after a game: seats the child in the room that it began in.</summary>
    public static void Reopen()
    {
        if (Park.SelfInfo is not { } child)
            return;
        LC_PKHall.simpleHide();
        Open(Race.CurrentRaceRoom, Race.isFinalsRace);
        Bus.TriggerMessage(new Msg_PlayerJoin(child));
        LC_GameHall.Inst?.PlayBG0();
    }

    /// <summary>The same after a run of the camp's free level.</summary>
    public static void ReturnToTraining()
    {
        (Race.CurrentRaceRoom, Race.isFinalsRace) = (RaceTimeLine.Special, false);
        Reopen();
    }

    public override void Init()
    {
        (AI_nameList, AI_avatarList) = (Race.AI_nameList, Race.AI_avatarList);
        base.Init();
        raceLevel.Init();
    }

    /// <summary>The caller then asks for the child's seat with <see cref="Msg_PlayerJoin"/>.</summary>
    public void InitRoom(RaceTimeLine step, bool isFinals)
    {
        Show();
        Race.CurrentRaceRoom = step;
        closes = Race.isRealRace ? Race.NextEnd : DateTime.MaxValue;
        InitTitle(step);
        raceLevel.Object.Visible = step == RaceTimeLine.Special;
        btn_Begin.Find<Label>("Begin/Text")!.Text = btn_Begin.Find<Label>("SetReady/Text")!.Text =
            step == RaceTimeLine.Race1 ? btnStr2 : btnStr1;
        Race.isFinalsRace = isFinalsRace = isFinals;
        (page.Find("sites_4")!.Visible, page.Find("sites_10")!.Visible) = (!isFinals, isFinals);
        page.Find("Flag")!.Visible = !isFinals && !raceLevel.Object.Visible;
        foreach (var scenery in BG.Children)
            scenery.Visible = !isFinals;
        if (raceLevel.Object.Visible)
            raceLevel.SayWhatToDo();
    }

    public void InitTitle(RaceTimeLine step)
    {
        var trainee = Race.SpecialLevel == ThreePointLevel ? 1 : 0;
        switch (step)
        {
            case RaceTimeLine.Race1 when Race.isRealRace: SetTitle("预选赛", "预选赛", 0); break;
            case RaceTimeLine.Race1: SetTitle("预选赛模拟", "预选赛\n模拟", 0); break;
            case RaceTimeLine.Special: SetTitle("特训营", "特训营", trainee); break;
            case RaceTimeLine.Simulation: SetTitle(Race.SimulationStepTitle, "模拟赛", trainee); break;
            case RaceTimeLine.Race2: SetTitle("晋级赛", "晋级赛", 1); break;
            case RaceTimeLine.Race3: SetTitle("总决赛", "总决赛", 2); break;
        }
    }

    public void SetFinalsSimulationTitle() => SetTitle(Race.FinalsSimulationTitle, "总决赛\n模拟", 2);

    public override void Show()
    {
        base.Show();
        (raceLevel.Object.Visible, txt_title.Object.Parent!.Visible, startTip.Visible) = (true, true, false);
        raceLevel.RefreshLevelState();
    }

    /// <summary>The counters come back too, in the place of the title; the badge still names the step.</summary>
    public override void BackRoom()
    {
        InitRoom(Race.CurrentRaceRoom, isFinals: false);
        base.BackRoom();
        (raceLevel.Object.Visible, txt_title.Object.Parent!.Visible) = (Race.CurrentRaceRoom == RaceTimeLine.Special, false);
    }

    public override void SelfEnterSite()
    {
        if (LC_GameHall.Inst is not { isLoclGame: false })
            base.SelfEnterSite();
    }

    /// <summary>Before a race that has only one try, the child is asked once more.</summary>
    public void BeginGameTip()
    {
        if (Race is { CurrentRaceRoom: RaceTimeLine.Special, SpecialLevel: LC_RaceDataMgr.FreeLevel })
            BeginFreeGame();
        else if (Race is { isRealRace: true, CurrentRaceRoom: RaceTimeLine.Race2 or RaceTimeLine.Race3 })
            startTip.Visible = true;
        else
            BeginGame();
    }

    public void BeginGame() => LeaveForGame(isFreeLevel: false);

    /// <summary>The free level is run on the park's own track.</summary>
    public void BeginFreeGame()
    {
        Park.RoomLevel = Race.race_Stage == SchoolGroup ? 1 : 0;
        LeaveForGame(isFreeLevel: true);
    }

    /// <summary>Goes to the result page without a game.</summary>
    public void RaceComplete()
    {
        LC_RaceComplete.simpleShow(Object.Parent);
        LC_RaceComplete.Instance.Init(new PK_Date { allGameTime = MadeUpResult, allGameScore = MadeUpResult });
        Object.Remove();
    }

    /// <summary>The names are given out in turn.</summary>
    public int GetAIIndex()
    {
        if (AIIndex >= AI_nameList.Count)
            AIIndex = 0;
        return AIIndex++;
    }

    protected override void Begin() => BeginGameTip();

    protected override void ShowHall()
    {
        LC_HttpMgr.Instance.isSpecialFreeFrain = false;
        LC_RaceHall.Open();
    }

    protected override void SeatChild()
    {
        if (Park.SelfInfo is not { } child || self_site == null)
            return;
        self_site.SetPlayer(new()
        {
            id = child.id,
            name = Race.Race_Name,
            character = current_character,
            headIcon = Race.Race_Avatar is "" ? "1" : Race.Race_Avatar,
            sex = Race.race_Sex switch { 0 => Sex_Type.Girl, 1 => Sex_Type.Boy, _ => child.sex },
        }, Site_Type.Master, Site_State.Ready);
    }

    protected override (string Name, string Face, int Character) LooksOfRival(int seat)
    {
        var turn = GetAIIndex();
        return (AI_nameList.ElementAtOrDefault(turn) ?? RivalNames.Usual, AI_avatarList.ElementAtOrDefault(turn) ?? "1",
            current_character);
    }

    private void SetTitle(string title, string label, int character) =>
        (txt_title.Text, txt_level.Text, current_character) = (GameName + title, label, character);

    private void LeaveForGame(bool isFreeLevel)
    {
        if (Race.Now > closes)
        {
            Btn_back_onClick();
            DudevoTipMgr.TellItIsOver();
            return;
        }
        LC_HttpMgr.Instance.isSpecialFreeFrain = isFreeLevel;
        (PKA_GlobalData.Current_GameType, PKA_GlobalData.QuestionIDOfCsv) = (PK_GameType.Robo, PKA_GlobalData.OldTable);
        Hide();
        Park.SetSites(sites);
        LC_RaceLoading.simpleShow(Object.Parent);
        LC_RaceLoading.Instance.Load(sites.Length, txt_title.Text);
    }
}
