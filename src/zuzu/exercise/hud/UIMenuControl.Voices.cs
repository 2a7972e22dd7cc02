using Stage;

namespace Zuzu;

/// <content>What the mascot says: tips, help after a wrong answer, and the first introduction of the help buttons.</content>
public sealed partial class UIMenuControl
{
    private const string HelpWasShown = "isOverHelpGuide";
    private const double SecondsOfIntroduction = 10;

    /// <summary>Where the mascot stands while it introduces the buttons, so far from them.</summary>
    private const float BesideButtons = 340;

    /// <summary>After a tip has begun, the first help follows.</summary>
    private const double SecondsToFirstHelp = 1.1;

    [Child("Btn_Voice/zuzuAudio")] private SoundSource _playAudioTips = null!;
    [Child("ErrorAudio")] private SoundSource _zuzuAudioErrorTip = null!;
    [Child("SpeakAnim/zuzuAnim_new")] private Puppet _anim_zuzu_new = null!;
    [Child("SpeakAnim/zuzuAnim_new/Speech")] private SceneObject speech = null!;

    /// <summary>A tip or a word after a wrong answer has ended.</summary>
    public readonly Signal CallBack_FinishTipVoice = new();

    private AudioTalk? _errorAudioTalk;
    private AudioTalk? _tipsAudioTalk;
    private Routine? wrongVoice;
    private bool introduces;
    private bool saysTip;

    /// <summary>The exercise introduces its help buttons to a child who has not met them.</summary>
    public bool not_tyke { get; set; } = true;

    public TalkNpc NowTalkNpc { get; set; }

    /// <summary>Speaks the tips; its clip is what the voice button repeats.</summary>
    public SoundSource PlayAudioTips { get => _playAudioTips; set => _playAudioTips = value; }

    /// <summary>It waits for an exercise that has both of the buttons which it points at.</summary>
    private bool IsIntroductionDue =>
        not_tyke && _Btn_Guide.Object.Visible && _Btn_Voice.Object.Visible && PreferencesFactory.GetInt(HelpWasShown) < 1;

    /// <summary>Speaks one of the exercise's tips.</summary>
    /// <param name="index">Which one; beyond the last the tip stays as it is.</param>
    /// <param name="tips">The exercise's tips.</param>
    /// <param name="isPlayGuide">The first help follows by itself.</param>
    public Routine PlayAudioTipsVoice(int index, IReadOnlyList<AudioTalk> tips, bool isPlayGuide)
    {
        if (index < tips.Count)
        {
            _tipsAudioTalk = tips[index];
            NowTalkNpc = _tipsAudioTalk.talkNpc;
            _playAudioTips.Clip = _tipsAudioTalk.audioClipTips;
        }
        return Engine.Start(Introduce(isPlayGuide), this);
    }

    /// <summary>Speaks a line within a story; it becomes the tip that the voice button repeats. Waits until it has been said.</summary>
    public Wait Speak(Clip line)
    {
        EndTip();
        _playAudioTips.Clip = line;
        _playAudioTips.Play();
        EnableZuzuSpeakAnim();
        return Wait.For(line);
    }

    /// <summary>Speaks the tip again that is set; the child listens meanwhile.</summary>
    public void PlayAndDelayStopTipsAudio()
    {
        EndTip();
        if (_playAudioTips.Clip == null)
            return;
        Cover();
        EnableZuzuSpeakAnim();
        _playAudioTips.PlayFrom(0);
        U.Log("暂停游戏时间！");
        LevelManager.Instance?.IsPlaying = false;
        saysTip = true;
    }

    public void OnBtnVoiceOnClick()
    {
        U.Log("xxxxVoicecccccc.........");
        if (uiBtnCtrl.Live() is { } exercise && exercise.GameTipsTalk.ElementAtOrDefault(exercise.audioTipsIndexOfGameTips) is { } tip)
            _playAudioTips.Clip = tip.audioClipTips;
        if (_playAudioTips is { Clip: not null, IsPlaying: false })
        {
            NowTalkNpc = _tipsAudioTalk?.talkNpc ?? TalkNpc.zuzu;
            PlayAndDelayStopTipsAudio();
        }
        CallBack_Voice.Raise();
    }

    public void OnBtnHelpOnClick()
    {
        if (Answer == AnswerState.Open)
            CallBack_Help.Raise(false);
        else
            PlayerGuideSubmitBtn();
    }

    /// <summary>Has the exercise show at once where to act.</summary>
    public void AutoPlayGameGuide() => AutoPlayGuide(0, isFirst: false);

    /// <summary>Has the exercise show where to act, after some seconds.</summary>
    public Routine AutoPlayGuide(double delay, bool isFirst)
    {
        return Engine.Start(Ask(), this);

        IEnumerator<Wait> Ask()
        {
            yield return Wait.Seconds(delay);
            if (CallBack_Help.HasHandlers)
                U.Log("自动引导...");
            CallBack_Help.Raise(isFirst);
        }
    }

    public void SetWrongAudioClip(AudioTalk voice)
    {
        _errorAudioTalk = voice;
        _zuzuAudioErrorTip.Clip = voice.audioClipTips;
    }

    /// <summary>Says what to do after a wrong answer.</summary>
    public void PlayWrongAudioTip()
    {
        ThinkAlong();
        wrongVoice?.Stop();
        wrongVoice = Engine.Start(WrongAudioTip(), this);
    }

    /// <summary>The mascot talks, if it is the one who speaks.</summary>
    public void EnableZuzuSpeakAnim()
    {
        if (NowTalkNpc == TalkNpc.zuzu)
            LetMascotTalk(true);
    }

    public void DisableZuzuSpeakAnim()
    {
        U.Log("speak:   " + NowTalkNpc);
        if (NowTalkNpc == TalkNpc.zuzu)
            LetMascotTalk(false);
        CallBack_FinishTipVoice.Raise();
    }

    /// <summary>A sign beside the mascot says that it is time to listen. One that has not talked goes on cheering or thinking.</summary>
    private void LetMascotTalk(bool talks)
    {
        if (talks || speech.Visible)
            _anim_zuzu_new.Play(!talks ? "idle" : _anim_zuzu_new.Clip is Thinks or ThinksAloud ? ThinksAloud : "talk", loop: true);
        speech.Visible = talks;
    }

    /// <summary>The tip has been said, or another line has taken the word: the child has the exercise back.</summary>
    private void EndTip()
    {
        if (!saysTip)
            return;
        saysTip = false;
        DisableZuzuSpeakAnim();
        LevelManager.Instance?.IsPlaying = stories == 0;
        U.Log("恢复游戏时间！");
        _playAudioTips.Stop();
        Uncover();
    }

    /// <summary>A child who has never seen the help buttons is shown them first; then comes the tip, then the first help.</summary>
    private IEnumerator<Wait> Introduce(bool withHelp)
    {
        var speaks = _playAudioTips is { Clip: not null, IsPlaying: false };
        if (speaks && IsIntroductionDue)
        {
            var guide = Engine.Start(Guide(), this);
            introduces = true;
            yield return Wait.RealSeconds(SecondsOfIntroduction);
            yield return Wait.For(guide);
            introduces = false;
        }
        if (speaks)
            PlayAndDelayStopTipsAudio();
        if (withHelp)
            AutoPlayGuide(speaks ? SecondsToFirstHelp : 0, isFirst: true);
    }

    /// <summary>The mascot comes forward and points out the help button, then the voice button. The tip that follows gives the exercise back.</summary>
    private IEnumerator<Wait> Guide()
    {
        var mascot = _anim_zuzu_new.Object;
        var home = mascot.LocalAt;
        mascot.MoveScreenTo(new(_Btn_Guide.Object.ScreenAt.X + BesideButtons, mascot.ScreenAt.Y), 1);
        Cover(saysWait: true);
        _Trans_LimitIcon.Visible = false;
        foreach (var (voice, pointer) in new[] { ("helpGuide", 1), ("helpGuide2", 2) })
        {
            var arrow = _Trans_Mask.Children[pointer];
            arrow.Visible = true;
            LetMascotTalk(true);
            var pulse = arrow.ScaleTo(1.2f, 0.5).Ease(Easing.Linear).Legs(-1);
            yield return GameSounds.Hear(Library.Clip("voice/Audio/" + voice));
            pulse.Kill();
            arrow.Scale = new(1);
            arrow.Visible = false;
        }
        LetMascotTalk(false);
        mascot.MoveLocalTo(home, 0.5);
        PreferencesFactory.SetInt(HelpWasShown, PreferencesFactory.GetInt(HelpWasShown) + 1);
    }

    private IEnumerator<Wait> WrongAudioTip()
    {
        if (_zuzuAudioErrorTip.Clip == null)
            yield break;
        Cover();
        NowTalkNpc = _errorAudioTalk?.talkNpc ?? TalkNpc.zuzu;
        _zuzuAudioErrorTip.PlayFrom(0);
        EnableZuzuSpeakAnim();
        yield return Wait.Until(() => !_zuzuAudioErrorTip.IsPlaying);
        DisableZuzuSpeakAnim();
        Uncover();
    }
}
