using Stage;

namespace Zuzu;

/// <summary>All that lies over the runner's track: keys, skill buttons, ranks, map, countdowns and dialogs.</summary>
public sealed partial class Parkour_UIManager : SingleFramework<Parkour_UIManager>, IPanelHud
{
    private const double RacersKnownAfter = 0.5;
    private const float VeryFast = 1.6f;

    /// <summary>In the order of <see cref="RunnerSound"/>.</summary>
    public Clip[] effectClips = [];

    /// <summary>One for each degree of praise.</summary>
    public Clip[] effectCRightClips = [];

    /// <summary>In the order of <see cref="SkillSound"/>.</summary>
    public Clip[] skillClips = [];

    [Child("")] private SoundSource music = null!;
    [Child("Canvas_BG/BG")] private Picture background = null!;
    [Child("Canvas_UI/NumKeyboard_1b")] private RunnerKeypad keypad = null!;
    [Child("Canvas_UI/321")] private StartCountdown startCountdown = null!;
    [Child("Canvas_UI/ContinuousRightPanel/Praise")] private StreakPraise praise = null!;
    [Child("Canvas_UI/FxPanel/Fx_addSpeed")] private SceneObject fastLines = null!;
    [Child("Canvas_UI/FxPanel/Fx_addSpeed2")] private SceneObject veryFastLines = null!;
    [Child("Canvas_UI/BtnBack")] private Button back = null!;
    [Child("Canvas_UI/Return_panple")] private QuitDialog quitDialog = null!;
    [Child("Canvas_UI/GameOverPanel")] private EndPanel endPanel = null!;

    public RunnerKeypad Keypad => keypad;

    public SceneObject NumKeyBoardTrans => keypad.Object;

    public Picture BgImage => background;

    /// <summary>The back button and the dialog that it opens.</summary>
    public (SceneObject Button, QuitDialog Dialog) WayOut => (back.Object, quitDialog);

    private static PlayerCtrl Player => ParkourGlobalData.nowPlayerCtrl!;

    private static List<Parkour_Role> Racers => ParkourGlobalData.list_parkourRole;

    /// <summary>Counts 3, 2, 1, brings the keys in and calls back.</summary>
    public void BeginGmaeTimeAnim(Action action)
    {
        PlayEffectClip(RunnerSound.Countdown);
        startCountdown.Play(() =>
        {
            All_butten_duner(true, null);
            SetMaskImageState(false);
            action();
        });
    }

    public void PlayEffectClip(int index) => RunnerSound.Play(effectClips[index]);

    public void ChangeBGM(Clip? clip) => music.ChangeTo(clip);

    /// <summary>While the mask is shown no key can be pressed.</summary>
    public void SetMaskImageState(bool isShow) => keypad.SetMask(isShow);

    public void SetKeyboardState(bool isShow) => keypad.Object.Visible = isShow;

    /// <summary>Slides the keys and the skill buttons in, or out again.</summary>
    public void All_butten_duner(bool comeIn, Action? fun)
    {
        keypad.Slide(comeIn);
        RunnerKeypad.SlideSkills(skillButtons, comeIn).OwnedBy(this).Then(() => fun?.Invoke());
    }

    public void OnClickKeyBoard(SceneObject key)
    {
        PlayEffectClip(RunnerSound.Key);
        Player.PlayerOnClickKeyBoard(key.Name);
    }

    /// <summary>Praises a streak, if it is long enough.</summary>
    public void ShowCRightSkeleton(int count)
    {
        if (praise.Show(count) is { } degree)
            RunnerSound.Play(effectCRightClips[degree]);
    }

    /// <summary>Asks whether the child wants to leave.</summary>
    public void OnBtnBackClick() => quitDialog.Open();

    /// <summary>The child leaves, without a result.</summary>
    public void OnBtnBackClick1()
    {
        Parkour_SceneManager.Instance.StopMotions();
        NewPlayerGuide.Instance.CompleteGuide();
        Parkour_SceneManager.Instance.SendTaskInfo();
        Parkour_SceneManager.GoBack();
    }

    /// <summary>The child stays.</summary>
    public void OnBtnBackClick2() => quitDialog.Close();

    /// <summary>Loads a scene and goes back to where the run was begun. Whoever starts this has to outlast the scene.</summary>
    public IEnumerator<Wait> UnloadScene(string sceneName)
    {
        var load = Scenes.LoadInBackground(sceneName);
        yield return Wait.Until(() => load.Done);
        if (LC_HttpMgr.Instance.isSpecialFreeFrain)
            LC_RaceRoom.ReturnToTraining();
        else
            LC_LevelManager.Instance.BackScene(static () =>
            {
                LC_LevelManager.Instance.FastOpenRoom(isUnlockCharacter: false);
                LC_Room.Inst?.BackRoom();
            });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        keypad.Pressed.Add(OnClickKeyBoard);
        back.Clicked.Add(OnBtnBackClick);
        quitDialog.Left.Add(OnBtnBackClick1);
        quitDialog.Stayed.Add(OnBtnBackClick2);
        endPanel.Continued.Add(static () => Parkour_SceneManager.Instance.GameOver());
        testSwitch.Clicked.Add(() => Test_OpenTestBtn(testPanel));
        testSwitch.Object.Visible = Global.IsGm();
        SetMaskImageState(true);
    }

    protected override void OnFirstFrame()
    {
        Nimbo_Messager.Instance.AddListener<PGMsg_GameState>(OnGameState);
        this.Later(RacersKnownAfter, () =>
        {
            Init_rank();
            HeadIcon_fun();
            InitSkillBut();
        });
    }

    protected override void OnFrame()
    {
        if (ParkourGlobalData.IsCheckFrame)
        {
            MapUpdate();
            SetFxAddSpeedState();
        }
        if (Clock.Frame % 2 == 0)
            CDandEnergy();
        if (Clock.Frame % framesBetweenSorts == 0)
            _rankMapUpdate();
    }

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<PGMsg_GameState>(OnGameState);

    private bool OnGameState(BaseMessage message)
    {
        if (message is PGMsg_GameState { gameState: PGMsg_GameState.RoleComplete, parkourRole: { } role })
            RoleCompleteGame(role);
        return true;
    }

    private void SetFxAddSpeedState()
    {
        var isFaster = !Player.IsSuccess && Player.RunSpeed > Player.DefaultSpeed;
        veryFastLines.Visible = isFaster && Player.RunSpeed >= VeryFast * Player.DefaultSpeed;
        fastLines.Visible = isFaster && !veryFastLines.Visible;
    }
}
