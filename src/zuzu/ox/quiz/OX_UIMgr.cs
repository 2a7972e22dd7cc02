using Stage;

namespace Zuzu;

/// <summary>The display of the quiz: keys, counters and progress, the sky behind, music and sounds.</summary>
public sealed partial class OX_UIMgr : SingleFramework<OX_UIMgr>, IPanelHud
{
    private const float KeysWay = 550, AllQuestions = 50, SkyHeight = 1440;
    private const double KeysSeconds = 0.2, ProgressSeconds = 0.75, RiseSeconds = 1.5;

    /// <summary>In the order of <see cref="RunnerSound"/> and <see cref="OxHudSound"/>.</summary>
    public Clip[] effectClips = [];

    [Child("")] private SoundSource music = null!;
    [Child("Canvas_UI/321")] private StartCountdown countdown = null!;
    [Child("Canvas_UI/NumKeyboard_1b")] private SceneObject keyboard = null!;
    [Child("Canvas_UI/NumKeyboard_1b/NumGroup")] private RunnerKeypad digits = null!;
    [Child("Canvas_UI/NumKeyboard_1b/Delete")] private Button delete = null!;
    [Child("Canvas_UI/Map/Slider")] private Slider progress = null!;
    [Child("Canvas_UI/Map/Slider/HandleSlider/Handle/QuestionCount/mask/Text")] private Label rightCount = null!;
    [Child("Canvas_UI/ValueTips/Red/Value")] private Label redValue = null!;
    [Child("Canvas_UI/ValueTips/Gold/Value")] private Label goldValue = null!;
    [Child("Canvas_BG/MoveItems")] private SceneObject sky = null!;

    private float hiddenKeysY;
    private Motion? keysSliding;

    /// <summary>Where envelopes of that colour fly to.</summary>
    public SceneObject Trans_RedValue => redValue.Object.Parent!;

    /// <inheritdoc cref="Trans_RedValue"/>
    public SceneObject Trans_GoldValue => goldValue.Object.Parent!;

    private static OX_PlayerCtrl Child => OX_GlobalData.NowPlayerCtrl!;

    public void SetNumKeyBoardState(bool _isShow)
    {
        keysSliding?.Kill();
        keysSliding = keyboard.MoveYTo(hiddenKeysY + (_isShow ? KeysWay : 0), KeysSeconds).Ease(Easing.Linear);
    }

    public void SetMaskImageState(bool _isShow) => digits.SetMask(_isShow);

    public void PlayEffectClip(int _index) => RunnerSound.Play(effectClips[_index]);

    public void ChangeBGM(Clip? _clip) => music.ChangeTo(_clip);

    public void SetEnvelopeValue() =>
        (redValue.Text, goldValue.Text) = ($"{Child.roleEnvelopeInfo.redCount}", $"{Child.roleEnvelopeInfo.goldCount}");

    public void SetSliderProgress()
    {
        rightCount.Text = $"{Child.RightCount}";
        Engine.Motions.Count(progress.Value, Child.RightCount / AllQuestions, ProgressSeconds, progress.SetQuietly)
            .Ease(Easing.Linear).OwnedBy(this);
    }

    public void BeginGmaeTimeAnim(Action? _action)
    {
        PlayEffectClip(RunnerSound.Countdown);
        countdown.Play(() => _action?.Invoke());
    }

    /// <summary>The sky sinks by its own height, as if all flew up.</summary>
    public void RiseBgItem()
    {
        var (seen, above) = (sky.Children[0], sky.Children[1]);
        seen.MoveYTo(-SkyHeight, RiseSeconds).Ease(Easing.Linear);
        above.MoveYTo(0, RiseSeconds).Ease(Easing.Linear).Then(() => (seen.At, above.At) = (default, new(0, SkyHeight)));
    }

    public void OnClickKeyBoard(Button _btn) => Press(_btn, envelope => envelope.PlayerInputNum(_btn.Object.Name));

    public void OnClickDelete(Button _btn) => Press(_btn, static envelope => envelope.DeleteNum());

    protected override void OnCreated()
    {
        base.OnCreated();
        hiddenKeysY = keyboard.At.Y;
    }

    protected override void OnFirstFrame()
    {
        digits.Pressed.Add(key => OnClickKeyBoard(key.Get<Button>()!));
        delete.Clicked.Add(() => OnClickDelete(delete));
        WirePanels();
    }

    /// <summary>Its panels may wait all night, and the sleeping mascot, who silences other pages, never comes over a quiz.</summary>
    protected override void OnFrame() => music.Mute = SaveShareSDK.NobodyIsThere;

    private void Press(Button key, Action<OX_RedEnvelope> type)
    {
        // a key that slides away is not under the mask any more
        if (digits.Mask.Visible)
            return;
        RunnerKeypad.Bounce(key.Object);
        PlayEffectClip(RunnerSound.Key);
        type(OX_RedEnvelope.Instance);
    }
}
