/*
 * Puts one conversation on the screen and gathers the button presses that steer it. Init hooks up
 * the buttons, EnQueueConversition sets the current conversation, and the started drive then takes
 * lines with DeQueueConversition, shows the speaker with LoadSentenceInfo and writes into the
 * shared label. Taps do not call the drive; they set a flag that it polls on its own frames.
 * Skipping and reaching the last line both end in Finish, which stops the drive and tells the
 * listener.
 */
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Shows a conversation and takes the child's taps; a drive says when the next line is due.</summary>
public sealed class DialogFrame : Component
{
    private const string Main = "Container/panelMain/", Words = Main + "panelTxt/";

    private static readonly SKColor trueColor = SKColors.White, transparentColor = SKColors.White.WithAlpha(0);

    [Child("")] private Picture BackGround = null!;
    [Child(Words + "Content")] private Label content = null!;
    [Child(Words + "Skip")] private Button btnSkip = null!;
    [Child(Words + "YesNo")] private SceneObject YesNoGmObj = null!;
    [Child(Words + "YesNo/Yes")] private Button btnYes = null!;
    [Child(Words + "YesNo/No")] private Button btnNo = null!;
    [Child(Words + "TeachHand")] private SceneObject TeachHand = null!;
    [Child(Main + "panelPhoto/panelLeft")] private SceneObject panelLeft = null!;
    [Child(Main + "panelPhoto/panelRight")] private SceneObject panelRight = null!;
    [Child(Main + "panelMenu/BtnExit")] private Button exit = null!;
    [Child(Main + "PanelButtonGoOn")] private Button PanelButtonGoOn = null!;

    private bool isInited, isClickFlag;

    public Dlg_EndConversition? dlg_EndConversition { get; set; }

    /// <summary>
    /// Begins as a conversation without roles, so HasLines is false rather than failing on null
    /// before the first real one.
    /// </summary>
    public ConversitionItem conversitionItem { get; private set; } = new(isShowResultBtn: false, null);

    /// <summary>The line that was taken last.</summary>
    public SentenceItem? nowSentence { get; private set; }

    public bool IsWordOneByOne { get; set; }

    public bool handIsShow => TeachHand.Visible;

    /// <summary>The way out; who starts a conversation says what it does.</summary>
    public Button btnExit => exit;

    /// <summary>The child has tapped to go on; true once for each tap.</summary>
    public bool IsClickFlag
    {
        get
        {
            // Reading clears the flag, so a drive must read it only when ready to act on the tap.
            var tapped = isClickFlag;
            isClickFlag = false;
            return tapped;
        }
    }

    internal bool HasLines => conversitionItem.queueSentence.Count > 0;

    /// <summary>The drive that was started last.</summary>
    internal DialogTimerDrive? Drive { get; set; }

    public void Init()
    {
        // A second call would add the handlers again, and each press would then count twice.
        if (isInited)
            return;
        isInited = true;
        btnSkip.Clicked.Add(BtnSkipOnClick);
        btnYes.Clicked.Add(BtnYesOnClick);
        btnNo.Clicked.Add(BtnNoOnClick);
        exit.Clicked.Add(BtnExitOnClick);
        PanelButtonGoOn.Clicked.Add(HideHand);
    }

    /// <summary>Makes a conversation the current one; nothing stays of the one before.</summary>
    public void EnQueueConversition(ConversitionItem item)
    {
        // Drive is still the one that ran before; left running, it could take lines from the new
        // queue beside the newly started drive.
        Drive?.DialogEnd();
        (conversitionItem, isClickFlag) = (item, false);
        (btnSkip.Object.Visible, YesNoGmObj.Visible, TeachHand.Visible) = (true, false, false);
    }

    public void EnQueueConversition(bool isShowResultBtn, Dlg_ResultConversition? dlg_Result,
        params DialogRoleInfo[] dialoginfo) =>
        EnQueueConversition(new(isShowResultBtn, dlg_Result, dialoginfo));

    /// <summary>
    /// On an empty queue this also sets nowSentence to null, so callers check HasLines first.
    /// </summary>
    public SentenceItem? DeQueueConversition() =>
        nowSentence = conversitionItem.queueSentence.TryDequeue(out var line) ? line : null;

    /// <summary>Shows who says a line.</summary>
    public void LoadSentenceInfo(SentenceItem sentenceItem)
    {
        // Only the lowest bit counts: 0 and 2 give the left panel, 1 and 3 the right.
        var (shown, hidden) = (sentenceItem.posFlag & 1) == 0 ? (panelLeft, panelRight) : (panelRight, panelLeft);
        (hidden.Visible, shown.Visible) = (false, true);
        shown.Find<Picture>("Img")!.Art = sentenceItem.photoImg;
        shown.Find<Label>("Img/NameBg/name")!.Text = sentenceItem.name;
    }

    public Label getTextComponent() => content;

    public void Func_EndDialog()
    {
        btnSkip.Object.Visible = false;
        HideHand();
        YesNoGmObj.Visible = conversitionItem.IsShowResultBtn;
    }

    public void ShowHand() => TeachHand.Visible = true;

    /// <summary>Counts as a tap to go on.</summary>
    public void HideHand() => (isClickFlag, TeachHand.Visible) = (true, false);

    public void BackGroundOn() => BackGround.Ink = trueColor;

    public void BackGroundOff() => BackGround.Ink = transparentColor;

    /// <summary>Shows the last line, and ends the conversation.</summary>
    public void BtnSkipOnClick()
    {
        // After the end the queue is empty, so a further press cannot run Finish again.
        if (!HasLines)
            return;
        // With three lines waiting, two are dropped unseen and the third stays in nowSentence.
        while (HasLines)
            DeQueueConversition();
        LoadSentenceInfo(nowSentence!);
        content.Text = nowSentence!.Sentence;
        Finish();
    }

    public void BtnYesOnClick() => Answer(true);

    public void BtnNoOnClick() => Answer(false);

    public static void BtnExitOnClick() => U.Log("点击了离开按钮~~~");

    /// <summary>
    /// The listener comes last: if it starts another conversation, a later DialogEnd would stop
    /// that one.
    /// </summary>
    internal void Finish()
    {
        Func_EndDialog();
        Drive?.DialogEnd();
        dlg_EndConversition?.Invoke();
    }

    private void Answer(bool yes)
    {
        // Stored before the call, so the listener can already read it from the conversation.
        conversitionItem.result = yes;
        conversitionItem.dlg_Result?.Invoke(yes);
    }
}
