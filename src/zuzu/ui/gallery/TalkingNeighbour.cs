using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>For the gallery: a guest comes over, the two talk aloud, and the guest asks the child.</summary>
public sealed class TalkingNeighbour : DialogAttach
{
    private const int Host = 1, Guest = 2;
    private const float Nearness = 280, WalkSeconds = 0.8f;

    [Child("")] private SoundSource voice = null!;

    private ConversitionItem? conversation;
    private SentenceItem[] all = [];
    private SentenceItem? spoken;
    private Vector2 guestsHome;
    private Motion? walk;

    /// <summary>The lines of the two, the guest's name, and the list that speaks them.</summary>
    public string says = "", answers = "", guestName = "", lines = "";

    [Stored(Required = true)]
    public Picture guest { get; set; } = null!;

    /// <summary>They make way for the conversation.</summary>
    [Stored(Required = true)]
    public SceneObject keys { get; set; } = null!;

    private static DialogFrame Frame => DialogControl.Instance.dialogFrame;

    public void Talk(bool useSentence)
    {
        Walk(Object.At + new Vector2(Nearness, 0));
        BeforeDialog();
        SelectRandomSentense();
        Frame.dlg_EndConversition = AfterDialog;
        Frame.btnExit.Clicked.Set(ResetDefault);
        DialogControl.Instance.dialogOpen();
        DialogControl.Instance.CallDialog(conversation!, useSentence);
    }

    public override void SelectRandomSentense()
    {
        conversation = new(isShowResultBtn: true, DealResultOfBtnSelect,
            new(Host, RoleName, ImgRole, says), new(Guest, guestName, guest.Art, answers));
        all = [.. conversation.queueSentence];
        foreach (var line in all)
            line.posFlag = line.sid == Guest ? 1 : 0;
    }

    public override void AfterDialog() => GameSounds.Land();

    public override void DealResultOfBtnSelect(bool result)
    {
        Say(result ? "yes" : "no");
        if (result)
            Walk(guestsHome).Then(static () => ShowOrHide(true));
    }

    public override void ResetDefault()
    {
        voice.Stop();
        btnExitOnclick();
        Walk(guestsHome);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        guestsHome = guest.Object.At;
        lstHidePanel.Add(keys);
    }

    protected override void OnFrame()
    {
        if (DialogControl.Inst?.dialogFrame.nowSentence is not { } line || line == spoken)
            return;
        spoken = line;
        Say($"talk.{Array.IndexOf(all, line)}");
    }

    private Motion Walk(Vector2 to)
    {
        walk?.Kill();
        return walk = guest.Object.JumpTo(to, 60, 3, WalkSeconds);
    }

    private void Say(string key)
    {
        voice.Clip = Library.Clip($"voice/{lines}/{key}");
        voice.Play();
    }
}
