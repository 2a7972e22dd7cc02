using System.Globalization;
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>
/// The balance in the mascot's room. The known numbers of a task such as 9 = 4 + x hang on it, and the child hangs the last weight
/// where it makes the beam level. Then it plays freely, until it asks for the next task.
/// </summary>
public sealed partial class NimboBalance : ExplainedBalance
{
    private const string GUIDE_COUNT_SUM = "_VAVARAVUR_GUIDE_COUNT_SUM";

    /// <summary>The finger shows the button for a new task so often in one opening, and in so many openings.</summary>
    private const int MostGuides = 3;
    private const int NewTaskVoice = 2, GuideVoice = 3;
    private const string Buttons = "DragPanel/TipGroup/BtnGroup";

    /// <summary>One of them is drawn each time.</summary>
    public List<Clip> audioWrongTips = [], audioRightTips = [];

    [Child(Buttons + "/GetTaskBtn")] private Button _Btn_GetTaskBtn = null!;
    [Child(Buttons + "/GetTaskBtn/FingerPoint")] private SceneObject _Obj_FingerPointer = null!;
    [Child(Buttons + "/SubmitBtn")] private Button _Btn_SubmitBtn = null!;
    [Child("NumPanelGroup")] private SceneObject _trans_NumberGroup = null!;
    [Child("FX_EndPos/lightEffect")] private SceneObject _trans_Fx = null!;
    [Child("FX_EndPos/FX_BeginPos")] private SceneObject _trans_Fx_BeginPos = null!;
    [Child("")] private SoundSource _audiosource = null!;

    private int guideTipCount;
    private int guideCountSum;
    private int balanceTemp = BalanceManager.NoVerdict;

    /// <summary>A task is set; else the child plays freely.</summary>
    public bool isGetTaskFromZuzu { get; private set; } = true;

    protected override double LastPictureAt => 23.5;

    /// <summary>The room's button that closes the balance.</summary>
    private SceneObject? Back => Object.Parent?.Find("back");

    public override void FirstLoadStep1()
    {
        Back?.Visible = false;
        _trans_NumberGroup.Visible = _Btn_GetTaskBtn.Object.Visible = _Btn_SubmitBtn.Object.Visible = false;
        base.FirstLoadStep1();
    }

    public override void SecondLoad()
    {
        Back?.Visible = true;
        ShowExamples(false);
        _trans_NumberGroup.Visible = _Btn_GetTaskBtn.Object.Visible = true;
        OnBtnGetNewTaskClick();
    }

    public void OnBtnGetNewTaskClick() => Watch(AnnounceTask());

    public void OnSubmitBtnClick()
    {
        if (textAnwer is not { Text.Length: > 0 } || balanceTemp == BalanceManager.NoVerdict)
            return;
        if (balanceTemp == BalanceManager.Level)
            SuccessOneTask();
        else
            PlayWrongAudio(balanceTemp);
    }

    public override void ChangeValueOnBalance(List<int> leftValue, List<int> rightValue, AtWillDragTemplate? dragTemplate)
    {
        if (!isGetTaskFromZuzu)
        {
            base.ChangeValueOnBalance(leftValue, rightValue, dragTemplate);
            return;
        }
        balanceTemp = Balance.RestBalanceImage();
        textAnwer?.Text = dragTemplate == Unknown && Unknown.AtwillDragTargetNow is { } peg
            ? peg.BalanceNumber.ToString(CultureInfo.InvariantCulture)
            : "";
    }

    public void SuccessOneTask() => Watch(Praise());

    /// <summary>The row shows how the beam stands, and the weight goes home.</summary>
    public void PlayWrongAudio(int wrongIndex) => Watch(Correct(wrongIndex));

    /// <summary>Every weight may go on every peg.</summary>
    public void LoadFreePlay()
    {
        RestPos();
        SetDragTemplatesRayCast(true);
        SetTarImageRayCast(isLeftState: true, isRightState: true);
        isGetTaskFromZuzu = false;
        Row.Write("");
        Engine.Motions.Call(HomewardSeconds, () => Balance.Lean(BalanceManager.Level, 0.5));
    }

    /// <summary>Shows a new child the button for the next task; how long that takes.</summary>
    public double PlayGuideAnim()
    {
        if (guideCountSum >= MostGuides || ++guideTipCount > MostGuides)
            return 0;
        if (guideTipCount == 1)
            guideCountSum++;
        var seconds = Speak(GuideVoice);
        _Obj_FingerPointer.Visible = true;
        Engine.Motions.Call(seconds, () => _Obj_FingerPointer.Visible = false);
        return seconds;
    }

    /// <summary>Speaks, in place of what was being said; how long it takes.</summary>
    public double PlayAudio(Clip? clip)
    {
        if (clip == null)
            return 0;
        _audiosource.Clip = clip;
        _audiosource.PlayFrom(0);
        Talk();
        return clip.Length;
    }

    public double PlayRightAudio() => PlayAudio(AnyOf(audioRightTips));

    /// <summary>Blinks twice.</summary>
    public void FlickerItem(SceneObject obj)
    {
        obj.Visible = true;
        var flicker = new Sequence(obj).Pause(0.2);
        foreach (var isShown in new[] { false, true, false, true })
            flicker.Call(() => obj.Visible = isShown).Pause(0.2);
    }

    protected override double Speak(int tip) => PlayAudio(zuzuAudioTips.ElementAtOrDefault(tip));

    protected override void OnCreated()
    {
        base.OnCreated();
        _Btn_GetTaskBtn.Object.Visible = _Btn_SubmitBtn.Object.Visible = false;
        _Btn_GetTaskBtn.Clicked.Add(OnBtnGetNewTaskClick);
        _Btn_SubmitBtn.Clicked.Add(OnSubmitBtnClick);
    }

    protected override void OnShown()
    {
        Clock.Scale = 1;
        guideTipCount = 0;
        guideCountSum = ZuzuApp.Preferences.Int(GUIDE_COUNT_SUM);
    }

    protected override void OnHidden()
    {
        Clock.Scale = VavarAvur.Pace;
        ZuzuApp.Preferences.Set(GUIDE_COUNT_SUM, guideCountSum);
    }

    /// <summary>The end of what is being said.</summary>
    private Wait Said => Wait.Until(() => !_audiosource.IsPlaying);

    private static T? AnyOf<T>(List<T> things) => things.ElementAtOrDefault(Engine.Luck.Next(things.Count));

    /// <summary>The child looks on until the story has ended. Closing the balance ends it, so that it never meets the next task.</summary>
    private void Watch(IEnumerator<Wait> story)
    {
        Engine.Start(Masked(), this);

        IEnumerator<Wait> Masked()
        {
            MaskState(true);
            while (story.MoveNext())
                yield return story.Current;
            MaskState(false);
        }
    }

    private IEnumerator<Wait> AnnounceTask()
    {
        GetNewTask();
        Speak(NewTaskVoice);
        yield return Said;
        _Btn_SubmitBtn.Object.Visible = true;
    }

    private IEnumerator<Wait> Praise()
    {
        _Btn_SubmitBtn.Object.Visible = false;
        _trans_Fx.Visible = true;
        _trans_Fx.MoveLocalTo(Vector2.Zero, 1).From(_trans_Fx_BeginPos.LocalAt).Ease(Easing.Linear).Then(() => _trans_Fx.Visible = false);
        PlayRightAudio();
        yield return Said;
        LoadFreePlay();
        PlayGuideAnim();
        yield return Said;
    }

    private IEnumerator<Wait> Correct(int state)
    {
        PlayAudio(AnyOf(audioWrongTips));
        textEqual!.Text = EquationRow.Relation(state);
        yield return Wait.RealSeconds(0.5);
        FlickerItem(Unknown.Object);
        yield return Said;
        SendHome(Unknown);
        textEqual.Text = "=";
    }
}
