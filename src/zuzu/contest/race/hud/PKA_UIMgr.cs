using Stage;

namespace Zuzu;

/// <summary>All that lies over the track in both modes: keys, skills, time and score, map, praise and dialogs.</summary>
public abstract class PKA_UIMgr : Component
{
    private const double RacersKnownAfter = 0.5;
    private const float MapWidth = 650, SkyHeight = 1440;
    private const int FastLevel = 2, HighestPraise = 4;

    private static readonly int[] skillIds = [PKA_SkillItem_1.Id, PKA_SkillItem_2.Id];

    [Child("Canvas_BG/BG")] private Picture background = null!;
    [Child("Canvas_BG/BG/Above")] private Picture above = null!;
    [Child("Canvas_BG/BG/S_BG")] private Picture sky = null!;
    [Child("Canvas_BG/MoveItems", Optional = true)] private SceneObject? scenery = null;
    [Child("Canvas_UI/RoleInfoTip/BG/Name")] private Label nameText = null!;
    [Child("Canvas_UI/RoleInfoTip/BG/ID")] private Label idText = null!;
    [Child("Canvas_UI/Rank/time")] private Readout timeText = null!;
    [Child("Canvas_UI/Rank/score")] private Label scoreText = null!;
    [Child("Canvas_UI/NumKeyboard_1b")] private RunnerKeypad keypad = null!;
    [Child("Canvas_UI/SkillBtns")] private SceneObject skillButtons = null!;
    [Child("Canvas_UI/321")] private StartCountdown startCountdown = null!;
    [Child("Canvas_UI/ContinuousRightPanel/CRightPraise")] private StreakPraise praise = null!;
    [Child("Game2D/FxPanel/Fx_addSpeed")] private SceneObject fastLines = null!;
    [Child("Game2D/FxPanel/Fx_addSpeed2")] private SceneObject veryFastLines = null!;
    [Child("Canvas_UI/BtnBack")] private Button back = null!;
    [Child("Canvas_UI/Return_panple")] private QuitDialog quitDialog = null!;
    [Child("Canvas_UI/GameOverPanel")] private EndPanel endPanel = null!;

    private int shownScore;

    public List<PK_ModelSkillUI> List_SkillsUIInfo { get; private set; } = [];

    public SceneObject NumKeyBoardTrans => keypad.Object;

    public Picture BgImage => background;

    /// <summary>The racers that have reached the end.</summary>
    protected int Finished { get; private set; }

    /// <summary>So many of them end the race for all.</summary>
    protected abstract int LastFinisher { get; }

    /// <summary>In the season the child is known by its entry number, not by its account.</summary>
    protected virtual bool HasEntryNumber => true;

    protected static PKA_AudioClipsPool Sounds => PKA_AudioClipsPool.Instance;

    private static PKA_Role Child => PKA_Race.Child!;

    public void SetKeyboardState(bool isShow) => keypad.Object.Visible = isShow;

    public void SetSkillBtnState(bool isShow) => skillButtons.Visible = isShow;

    /// <summary>Keys and skill buttons together.</summary>
    public void ShowControls(bool isShow) => keypad.Object.Visible = skillButtons.Visible = isShow;

    /// <summary>While the mask is shown no key and no skill can be pressed.</summary>
    public void SetMaskImageState(bool isShow) => keypad.SetMask(isShow);

    /// <summary>Counts 3, 2, 1, brings the keys in and calls back.</summary>
    public void BeginGmaeTimeAnim(Action action)
    {
        Sounds.PlayEffectClip(RunnerSound.Countdown);
        startCountdown.Play(() =>
        {
            All_butten_duner(true, null);
            SetMaskImageState(false);
            action();
        });
    }

    /// <summary>Slides the keys in or out, and the skills if the race has any.</summary>
    public void All_butten_duner(bool bool_, Action? fun)
    {
        keypad.Slide(bool_).Then(() => fun?.Invoke());
        if (PKA_GlobalData.IsSkillGame)
            RunnerKeypad.SlideSkills(skillButtons, bool_);
    }

    /// <summary>Lets the landscape sink away below the sky, or come back.</summary>
    public void MoveToSky(bool isRise, float time)
    {
        var height = isRise ? -SkyHeight : 0;
        above.Art = background.Art;
        above.Object.Visible = sky.Object.Visible = true;
        sky.Opacity = isRise ? 0 : 1;
        // its lower edge reaches into the landscape's air, and fades while little else is seen above that
        sky.FadeTo(isRise ? 1 : 0, time / 8).After(isRise ? 0 : time * 7 / 8);
        background.Object.MoveYTo(height, time).Ease(Easing.Linear).Then(() => sky.Object.Visible = isRise);
        scenery?.MoveYTo(height, time).Ease(Easing.Linear);
    }

    /// <summary>Praises a right answer by the speed level that it has brought.</summary>
    public void ShowCRightPraise(int count)
    {
        praise.ShowDegree(count < HighestPraise ? count - 1 : HighestPraise);
        if (count > 0)
            Sounds.PlayEffectRightClip(Math.Min(count - 1, HighestPraise));
    }

    public void OnClickKeyBoard(SceneObject key)
    {
        Sounds.PlayEffectClip(RunnerSound.Key);
        PKA_Race.Player!.PlayerOnClickKeyBoard(key.Name);
    }

    public void OnClickSkillBtn(int index)
    {
        Sounds.PlayEffectClip(RunnerSound.Key);
        Child.ReleaseSkill(skillIds[index]);
    }

    public int GetSkillIndexById(int skillId) => skillId == PKA_SkillItem_2.Id ? 1 : 0;

    public void ChangeSkillUi_Release(int skillId) => ShowSkill(skillId, isReady: false);

    public void ChangeSkillUi_GetSkill(int skillId) => ShowSkill(skillId, isReady: true);

    public void ChangeSkillUi_EndSkill(int skillId) => ShowSkill(skillId, Child.dic_skillItems[skillId].haveCount > 0);

    public void RoleCompleteGame(PKA_Role role)
    {
        if (++Finished == LastFinisher || role.IsPlayer)
            GameOver();
        U.Log("玩家到达终点玩家到达终点");
    }

    /// <summary>Ends the race for all and shows the end panel.</summary>
    public void GameOver()
    {
        if (PKA_Race.IsOver)
            return;
        U.Log("啊！游戏结束！");
        PKA_Race.State = GameStateType.Over;
        quitDialog.CloseNow();
        fastLines.Visible = veryFastLines.Visible = false;
        ShowRecord();
        Sounds.AudioStop();
        Sounds.PlayEffectClip(Child.IsSuccess ? RunnerSound.Victory : RunnerSound.Defeat);
        endPanel.Show(Child.IsSuccess);
        PKA_GameMgr.Instance.ReportEnd();
    }

    /// <summary>Where a share of the whole way lies on the map.</summary>
    protected static float OnMap(float share) => (share - 0.5f) * MapWidth;

    protected abstract void ShowHeads();

    protected abstract void UpdateMap();

    protected override void OnCreated()
    {
        PKA_Race.Hud = this;
        List_SkillsUIInfo = [.. skillButtons.Children.Select(static slot => new PK_ModelSkillUI(slot.Children[0]))];
        foreach (var (index, skill) in List_SkillsUIInfo.Index())
            skill.btn.Clicked.Add(() => OnClickSkillBtn(index));
        keypad.Pressed.Add(OnClickKeyBoard);
        back.Clicked.Add(() => quitDialog.Open(PKA_GameMgr.Instance.SpendsTry));
        quitDialog.Stayed.Add(quitDialog.Close);
        quitDialog.Left.Add(static () => PKA_GameMgr.Instance.GameOver(isComplete: PKA_Race.IsOver));
        endPanel.Continued.Add(static () => PKA_GameMgr.Instance.GameOver(true));
        SetMaskImageState(true);
        Introduce();
    }

    protected override void OnFirstFrame() => this.Later(RacersKnownAfter, ShowHeads);

    protected override void OnFrame()
    {
        if (Clock.Frame % 2 != 0 || !PKA_Race.IsPlaying)
            return;
        UpdateMap();
        fastLines.Visible = Child.SpeedLevel == FastLevel;
        veryFastLines.Visible = Child.SpeedLevel > FastLevel;
        ShowRecord();
    }

    private static string UserLine(string id) => $"用户ID:{MainUserInfo.Masked(id)}";

    private void Introduce()
    {
        var isSeason = PKA_GlobalData.Current_GameType == PK_GameType.Robo;
        nameText.Text = Label.Literal(isSeason ? PKA_GlobalData.Race_Name : Global.userInfo.NameInGames);
        idText.Text = !isSeason ? UserLine(Global.userInfo.UID)
            : HasEntryNumber ? $"参赛编号:{PKA_GlobalData.Race_CodeNumber}"
            : UserLine(PKA_GlobalData.Race_UserID);
    }

    private void ShowRecord()
    {
        timeText.Value = Child.AllGameTime;
        if (shownScore != Child.pkDate.allGameScore)
            scoreText.Text = $"{shownScore = Child.pkDate.allGameScore}";
    }

    private void ShowSkill(int skillId, bool isReady) =>
        List_SkillsUIInfo[GetSkillIndexById(skillId)].Show(Child.dic_skillItems[skillId].haveCount, isReady);
}
