namespace Zuzu;

/// <summary>Shows a whole line for each tap; the tap that shows the last one ends the conversation.</summary>
public sealed class DialogTimerDrive_Sentence : DialogTimerDrive
{
    protected override void Begin(string line)
    {
        dialogFrame.IsWordOneByOne = false;
        content.Text = line;
        dialogFrame.ShowHand();
    }

    protected override void OnFrame()
    {
        if (isStart && dialogFrame.IsClickFlag && DialogNext() && !dialogFrame.HasLines)
            dialogFrame.Finish();
    }
}
