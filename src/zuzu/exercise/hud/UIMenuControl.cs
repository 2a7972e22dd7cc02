using Stage;

namespace Zuzu;

/// <summary>
/// What stands around every exercise: back, voice, help and submit buttons, the keypad, the lights of the tasks, the
/// pointing finger, and the mascot who talks. Exercises hear from it what the child pressed.
/// </summary>
public sealed partial class UIMenuControl : SingleFrameworkWithTemplate<UIMenuControl>
{
    /// <summary>How long <see cref="PlayZuzuGoodJob"/> takes.</summary>
    private const float GoodJobSeconds = 2.5f;

    [Child("Btn_Back")] private Button _Btn_Back = null!;
    [Child("Btn_TipsAnswer")] private Button _Btn_TipsAnswer = null!;
    [Child("Btn_Voice")] private Button _Btn_Voice = null!;
    [Child("Btn_Help")] private Button _Btn_Guide = null!;
    [Child("Btn_Submit")] private Button _Btn_Submit = null!;
    [Child("ScoreGroup")] private SceneObject scoreGroup = null!;
    [Child("TaskNumTip")] private SceneObject taskGroup = null!;
    [Child("ZuzuGoodJob_new")] private SceneObject _zuzuGoodJob_new = null!;

    /// <summary>The submit button was pressed.</summary>
    public readonly Signal CallBack_Submit = new();

    /// <summary>Where to act next? True for the first help, which comes by itself; else asked only while the answer is open.</summary>
    public readonly Signal<bool> CallBack_Help = new();

    /// <summary>The voice button was pressed; the tip is heard again.</summary>
    public readonly Signal CallBack_Voice = new();

    /// <summary>For exercises and scripts to tell each other that the game is over.</summary>
    public readonly Signal CallBack_EndGame = new();

    /// <summary>What the exercise that runs has asked for.</summary>
    public UIBtnControl? uiBtnCtrl { get; set; }

    /// <summary>The buttons that the exercise uses.</summary>
    public BtnState ThisUIMenuBtnStyle { get; private set; } = new();

    /// <summary>The submit button: the common one or that of the exercise.</summary>
    public Button Btn_Submit => _Btn_Submit;

    public override void Init()
    {
        Is_1b = HasShortKeypad(DataManager.Instance.GetworlddataById((GameManager.Instance?.Worlds.Selected as CustomWorld)?.id ?? 0));
        U.Log("---------" + Is_1b);
        AddListenerForBtn();
    }

    public void SetUIBtnState(BtnState state)
    {
        ThisUIMenuBtnStyle = state;
        SetToolkitState(state.isShowToolkit || IsTryOut);
        SetAnswerState(state.isShowAnswer);
        SetVoiceState(state.isShowVoice);
        SetGuideState(state.isShowGuide);
        SetKeyBoardState(state.isShowKeyBoard);
        SetSubmitState(state.isShowSubmit);
    }

    /// <summary>There is one style only; scripts may still ask for it.</summary>
    public void SetMenuStyle()
    {
    }

    public void SetAnswerState(bool isShow) => _Btn_TipsAnswer.Object.Visible = isShow;

    public void SetVoiceState(bool isShow) => _Btn_Voice.Object.Visible = isShow;

    public void SetGuideState(bool isShow) => _Btn_Guide.Object.Visible = isShow;

    public void SetSubmitState(bool isShow) => _Btn_Submit.Object.Visible = isShow;

    /// <summary>Lets a button of the exercise take the place of the common submit button.</summary>
    public void SetOtherSubmitBtn(SceneObject? button)
    {
        if (button?.Get<Button>() is not { } other || other == _Btn_Submit)
            return;
        _Btn_Submit.Clicked.Clear();
        _Btn_Submit.Object.Visible = false;
        _Btn_Submit = other;
        other.Clicked.Add(OnBtnSubmitOnClick);
    }

    /// <summary>Leaves the page to the exercise.</summary>
    public void HideUI()
    {
        foreach (var each in new[] { _Btn_Back.Object, _Btn_Kit.Object, _Btn_Voice.Object, _Btn_Guide.Object, scoreGroup, taskGroup })
            each.Visible = false;
    }

    /// <summary>Shows again what the exercise uses.</summary>
    public void ShowUI()
    {
        foreach (var each in new[] { _Btn_Back.Object, scoreGroup, taskGroup })
            each.Visible = true;
        SetUIBtnState(ThisUIMenuBtnStyle);
    }

    /// <summary>Praises the child; then the exercise's timeline goes on, and the action runs.</summary>
    public void GameOver(Action? action, bool isContinueTimeLine)
    {
        U.Log("这里进行课程结算");
        PlayZuzuGoodJob(isGameOver: false, action, isContinueTimeLine);
    }

    /// <summary>The mascot comes in and cheers. Returns the seconds that it takes.</summary>
    /// <param name="isGameOver">The part is over: nothing waits for the child any more.</param>
    /// <param name="action">What comes then.</param>
    /// <param name="isContinueTimeLine">The exercise's own timeline goes on then.</param>
    public float PlayZuzuGoodJob(bool isGameOver, Action? action, bool isContinueTimeLine)
    {
        Cover();
        isGameOverPause = true;
        OnContinueGameClick();

        var (mascot, stage, wings) = (_zuzuGoodJob_new.Children[0], _zuzuGoodJob_new.Children[1], _zuzuGoodJob_new.Children[2]);
        mascot.Visible = true;
        _anim_zuzu_new.Object.Visible = false;
        new Sequence(mascot)
            .Append(mascot.MoveLocalTo(stage.LocalAt, 0.9).Ease(Easing.Linear))
            .Call(() =>
            {
                GameSounds.Cheer(0);
                mascot.Get<Puppet>()!.Play("shengli").Queue("idle", loop: true);
            })
            .Pause(1.6)
            .Then(() =>
            {
                mascot.Visible = false;
                _anim_zuzu_new.Object.Visible = true;
                mascot.LocalAt = wings.LocalAt;
                Uncover();
                if (isGameOver)
                    return;
                isGameOverPause = false;
                if (isContinueTimeLine)
                    uiBtnCtrl.Live()?.EndGame();
                U.Log("zzACTION");
                action?.Invoke();
            });
        return GoodJobSeconds;
    }

    protected override void OnShown()
    {
        isGameOverPause = false;
        U.Log("isGameOverPause:     " + isGameOverPause);
        WorldNameBroadcastUI.Inst?.RemoveTheCover();
    }

    protected override void OnFirstFrame()
    {
        _Trans_LimitIcon.ScaleTo(1.1f, 1).Ease(Easing.Linear).Legs(-1);
        SetLevelEnergy();
    }

    protected override void OnFrame()
    {
        if (!_playAudioTips.IsPlaying)
            EndTip();
        if (isLiftDue && !IsKept)
            Uncover();
        if (speech.Visible && !Engine.IsSpoken)
            LetMascotTalk(false);
        HearPress();
        CountIdleTime();
    }

    protected override void OnHidden()
    {
        OnContinueGameClick();
        EndGuides();
    }

    private void AddListenerForBtn()
    {
        _Btn_Back.Clicked.Add(OnBtnBackOnClick);
        _Btn_Voice.Clicked.Add(OnBtnVoiceOnClick);
        _Btn_Guide.Clicked.Add(OnBtnHelpOnClick);
        _Btn_Submit.Clicked.Add(OnBtnSubmitOnClick);
        InitPause();
        InitToolbox();
    }

    private void OnBtnSubmitOnClick()
    {
        EndPointing();
        CallBack_Submit.Raise();
    }
}
