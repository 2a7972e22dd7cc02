using Stage;

namespace Zuzu;

/// <summary>Leads a run of the ox's quiz from the opening through its questions to the end. See docs/quiz.md.</summary>
public sealed partial class OX_SceneMgr : SingleFramework<OX_SceneMgr>
{
    private const float TabletShape = 0.61f, TabletView = 7.5f, WideView = 6.05f;
    private const double OpeningAfter = 1.8, RolesAfter = 0.7, CountdownAfter = 0.5, MissAfter = 1.5, VictoryAfter = 1.2;
    private const double BloomAfter = 0.83, BloomSeconds = 3.1;

    public Stage.World _camera2D = null!;

    /// <summary>In the order of <see cref="OxSceneSound"/>.</summary>
    public Clip[] effectClips = [];

    /// <summary>The ox's cheers.</summary>
    public Clip[] oxTipClips = [];

    [Child("Game2D/RebirthPanel")] private SceneObject rebirthPanel = null!;
    [Child("Game2D/RebirthPanel/FigureRebirth")] private Puppet rebirth = null!;
    [Child("Game2D/Boss")] private SoundSource voice = null!;

    private bool isOver;

    /// <summary>This is the first run of the day.</summary>
    public bool IsFirstPlayGame { get; private set; }

    private static OX_UIMgr Hud => OX_UIMgr.Instance;
    private static OX_BossCtrl Boss => OX_BossCtrl.Instance;
    private static OX_RedEnvelope Envelope => OX_RedEnvelope.Instance;
    private static OX_QuestionMgr Questions => OX_QuestionMgr.Instance;
    private static List<OX_Role> Roles => OX_GlobalData.list_OXRoles;
    private static OX_PlayerCtrl Child => OX_GlobalData.NowPlayerCtrl!;

    public void PlayEffectClip(int index)
    {
        if (index == OxSceneSound.Welcome)
            Say(effectClips[index]);
        else
            RunnerSound.Play(effectClips[index]);
    }

    public void PlayOxTipClip() => Say(Chance.OneOf(oxTipClips));

    /// <summary>The opening: the ox rides in, the roles run after it and over the first gap.</summary>
    public void BeginGame()
    {
        U.Log("__开始。。游戏。。");
        PlayEffectClip(OxSceneSound.Slide);
        PlayEffectClip(OxSceneSound.Welcome);
        Dock(path1Pos, OpeningSlide);
        this.Later(RolesAfter, () => Roles.ForEach(static role => role.MoveToEndPos()));
        Boss.MoveToEndPos(() =>
        {
            PlayEffectClip(OxSceneSound.Slide);
            U.Log("背景移动");
            Slide(OpeningSlide, () => BringEnvelope(() => this.Later(CountdownAfter, CountIn)));
        });
    }

    /// <summary>Hands out what a question has brought, and goes on as the child's answer says.</summary>
    public void OverOneQuestion()
    {
        U.Log($"播放 洒红包动画::{Roles.Count}");
        U.Log($"———FlyCount:{OX_GlobalData.list_OxFlyItem.Count}");
        var winners = Roles.Zip(OX_GlobalData.list_OxFlyItem).Where(static each => each.First.NowQuestionAnsState).ToList();
        foreach (var (role, prize) in winners)
            prize.Fly2TarPos(role.TransExpression);
        U.Log($"答对的人数：：：{winners.Count}");
        if (!Child.NowQuestionAnsState)
        {
            this.Later(MissAfter, Miss);
            return;
        }
        Envelope.Fly2TargetPos(static () =>
        {
            Hud.SetEnvelopeValue();
            Hud.SetSliderProgress();
        });
        CutQuestion();
    }

    /// <summary>Goes on to the next question, the next level or the end.</summary>
    public void CutQuestion()
    {
        if (!Questions.IsCompleteNowLv)
        {
            U.Log("背景移动");
            Boss.MoveBack();
            PathMoveFun(AllJump, NextQuestion);
        }
        else if (Questions.GetGameCompleteState())
        {
            Roles.ForEach(static role => role.RoleGameOver());
            this.Later(VictoryAfter, static () => Hud.GameOver(true));
        }
        else
            NextLevel();
    }

    /// <summary>A flower of light opens around the child.</summary>
    public void PlayerRebirthAnim(Action? callback)
    {
        PlayEffectClip(OxSceneSound.Rebirth);
        rebirth.Object.WorldAt = Child.TransRebirthPos.WorldAt;
        rebirthPanel.Visible = rebirth.Object.Visible = true;
        rebirth.Play("idle3");
        this.Later(BloomAfter, () =>
        {
            Child.ChangeRoleState(OXRoleSateType.celebrate);
            rebirth.Play("idle1").Queue("idle2", loop: true);
            this.Later(BloomSeconds, () =>
            {
                rebirthPanel.Visible = rebirth.Object.Visible = false;
                callback?.Invoke();
            });
        });
    }

    /// <summary>Ends the run wherever it stands; the child keeps what it has won.</summary>
    public void GameOver()
    {
        if (isOver)
            return;
        isOver = true;
        Engine.Motions.KillIn(Object);
        U.Log("游戏结束 返回大厅");
        UnloadScene();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OX_GlobalData.RestGlobalValue();
        ParkourGlobalData.RestGlobalValue();
        var (width, height) = (Engine.Screen.Size.X, Engine.Screen.Size.Y);
        _camera2D.HalfHeight = Math.Min(width, height) / Math.Max(width, height) > TabletShape ? TabletView : WideView;
        IsFirstPlayGame = OX_GlobalData.IsFirstTimeOneDay;
        if (IsFirstPlayGame)
            OX_GlobalData.IsFirstTimeOneDay = false;
        U.Log($"是否每日首次进入游戏：{IsFirstPlayGame}");
    }

    protected override void OnFirstFrame()
    {
        GetSceneQuestions();
        LoadRoleInfo();
        if (Questions.IsCompleteNowLv)
            GameOver();
        else
            this.Later(OpeningAfter, BeginGame);
    }

    private static void GetSceneQuestions()
    {
        Questions.GetOXQInfoByGrade(OX_GlobalData.TrueStudyStage);
        Questions.GetQuestionByLevel();
    }

    private static void UnloadScene() => OxQuiz.Leave(OX_GlobalData.NowPlayerCtrl?.roleEnvelopeInfo ?? new());

    private static void BringEnvelope(Action shown) => Boss.FrameOut(() => Envelope.ShowTrans(shown));

    private static void CountIn() => Hud.BeginGmaeTimeAnim(static () =>
    {
        Hud.Reach(OXGameType.playing);
        Ask();
    });

    private static void NextQuestion() => BringEnvelope(Ask);

    private static void Ask()
    {
        Envelope.SetQuestionInfo();
        Hud.SetNumKeyBoardState(true);
    }

    private static void AllJump() => Roles.ForEach(static role => role.RoleJump());

    private static void Miss()
    {
        Envelope.CloseEnvelope();
        if (Child.WrongCount > OX_GlobalData.canShareCount)
            Hud.GameOver(false);
        else
            Hud.ShowWeChatPanel();
    }

    private void Say(Clip line)
    {
        voice.Stop();
        voice.Clip = line;
        voice.Play();
    }

    private void NextLevel()
    {
        U.Log("背景上升");
        Questions.GetQuestionByLevel();
        PlayEffectClip(OxSceneSound.NewLevel);
        Boss.MoveDown();
        RisePathFun(() =>
        {
            PlayEffectClip(OxSceneSound.JumpUp);
            AllJump();
        }, NextQuestion);
    }
}
