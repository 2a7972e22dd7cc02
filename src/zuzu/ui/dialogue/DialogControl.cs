namespace Zuzu;

/// <summary>The page on which figures talk. Starting a conversation does not show it: <see cref="dialogOpen"/> does.</summary>
public sealed class DialogControl : SingleFrameworkWithTemplate<DialogControl>
{
    public DialogFrame dialogFrame = null!;
    public DialogTimerDrive_Word dialogTimerDrive_Word = null!;
    public DialogTimerDrive_Sentence dialogTimerDrive_Sentence = null!;

    public override void Init()
    {
        dialogFrame ??= Object.Find<DialogFrame>("DialogFrame")!;
        dialogTimerDrive_Word ??= Object.Find<DialogTimerDrive_Word>("TimerDrive_Word")!;
        dialogTimerDrive_Sentence ??= Object.Find<DialogTimerDrive_Sentence>("TimerDrive_Sentence")!;
        dialogFrame.Init();
        dialogTimerDrive_Word.Init(dialogFrame);
        dialogTimerDrive_Sentence.Init(dialogFrame);
    }

    public void dialogOpen() => dialogFrame.Object.Visible = true;

    public void dialogClose() => dialogFrame.Object.Visible = false;

    /// <param name="Conversition">Takes the place of one that still runs.</param>
    /// <param name="useSentence">Whole lines; else letter by letter.</param>
    public void CallDialog(ConversitionItem Conversition, bool useSentence)
    {
        dialogFrame.EnQueueConversition(Conversition);
        DialogTimerDrive drive = useSentence ? dialogTimerDrive_Sentence : dialogTimerDrive_Word;
        drive.DialogStart();
    }

    public void CallDialog(bool useSentence, bool isShowResultBtn, Dlg_ResultConversition? dlg_Result,
        params DialogRoleInfo[] roles) =>
        CallDialog(new(isShowResultBtn, dlg_Result, roles), useSentence);
}
