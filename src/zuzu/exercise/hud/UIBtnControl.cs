using Stage;

namespace Zuzu;

/// <summary>What one exercise wants of the things around it; every exercise has one.</summary>
public sealed class UIBtnControl : Component
{
    public BtnState btnState = new();
    public bool isUseOtherKeyBoard;

    /// <summary>The exercise's own keypad and submit button.</summary>
    public SceneObject? transNowKeyBoard;
    public SceneObject? transNowSubmitBtn;

    public TalkNpc talknpc;

    /// <summary>The tip that the voice button repeats; exercises move it on with their tasks.</summary>
    public int audioTipsIndexOfGameTips;

    /// <summary>The first is spoken when the exercise begins.</summary>
    public List<AudioTalk> GameTipsTalk = [];

    /// <summary>What to check after a wrong answer.</summary>
    public AudioTalk? ErrorTipAudio;

    /// <summary>Tell the story on after the praise.</summary>
    public Timeline? timeLine;
    public Timeline? FtimeLine;

    /// <summary>Hidden before the story goes on.</summary>
    public SceneObject? hideObj;

    /// <summary>The exercise waits for a child that does nothing for half a minute.</summary>
    public bool isCanPause = true;

    /// <summary>Seconds until the first tip.</summary>
    public float DelayTime;

    /// <summary>How many lamps.</summary>
    public int TaskCount;
    public bool isDestoryOldTaskLight;

    /// <summary>The child has not yet heard in this exercise what the submit button is for.</summary>
    public bool isNewUIBtnCtrl { get; set; } = true;

    /// <summary>Goes on with the exercise's story.</summary>
    public void EndGame()
    {
        U.Log("不结算 继续播放动画");
        if (timeLine == null)
            return;
        hideObj?.Visible = false;
        timeLine.Play();
        FtimeLine?.Play();
    }

    protected override void OnFirstFrame()
    {
        var hud = UIMenuControl.Instance;
        hud.NowTalkNpc = talknpc;
        hud.uiBtnCtrl = this;
        hud.SetUIBtnState(btnState);
        hud.SetOtherKeyBoard(isUseOtherKeyBoard, transNowKeyBoard);
        hud.SetOtherSubmitBtn(transNowSubmitBtn);
        if (ErrorTipAudio != null)
            hud.SetWrongAudioClip(ErrorTipAudio);
        if (TaskCount > 0)
            hud.AddLight(TaskCount, isDestoryOldTaskLight);
        if (GameTipsTalk.Count == 0)
            return;
        if (DelayTime > 0)
            hud.Cover();
        Engine.Motions.Call(DelayTime, SpeakFirstTip);
    }

    private void SpeakFirstTip()
    {
        if (UIMenuControl.Inst is not { } hud)
            return;
        if (Active && UIMenuControl.isSimpleShow())
            hud.PlayAudioTipsVoice(0, GameTipsTalk, isPlayGuide: true);
        else
            hud.Uncover();
    }
}
