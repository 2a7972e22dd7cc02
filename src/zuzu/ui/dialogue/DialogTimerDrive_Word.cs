namespace Zuzu;

/// <summary>Types each line letter by letter; a tap goes on to the next, and the last letter ends the conversation.</summary>
public sealed class DialogTimerDrive_Word : DialogTimerDrive
{
    /// <summary>Seconds from letter to letter.</summary>
    public float timerWordInterval = 0.1f;

    private double timerWordAddup;
    private int indexOfNowSentence;

    protected override void Begin(string line)
    {
        dialogFrame.IsWordOneByOne = true;
        (timerWordAddup, indexOfNowSentence) = (0, 0);
    }

    protected override void OnFrame()
    {
        if (!isStart)
            return;
        timerWordAddup += Clock.Step;
        if (timerWordAddup > timerWordInterval && indexOfNowSentence < nowSentence!.Sentence.Length)
            TypeLetter(nowSentence.Sentence);
        else if (dialogFrame.IsClickFlag)
            DialogNext();
    }

    private void TypeLetter(string line)
    {
        timerWordAddup = 0;
        content.Text = line[..++indexOfNowSentence];
        if (indexOfNowSentence < line.Length)
            return;
        if (dialogFrame.HasLines)
            dialogFrame.ShowHand();
        else
            dialogFrame.Finish();
    }
}
