/*
 * Moves a conversation on by taking one line at a time from the frame given in Init, which must be
 * called first, and passing it to Begin; subclasses then work in OnFrame only while isStart is
 * true.
 */
using Stage;

namespace Zuzu;

/// <summary>Leads a conversation from line to line.</summary>
public abstract class DialogTimerDrive : Component
{
    public bool isStart { get; private set; }
    public SentenceItem? nowSentence { get; private set; }

    protected DialogFrame dialogFrame { get; private set; } = null!;
    protected Label content => dialogFrame.getTextComponent();

    public void Init(DialogFrame frame) => dialogFrame = frame;

    public void DialogStart() => DialogNext();

    /// <summary>Begins the next line, if there is one.</summary>
    public bool DialogNext()
    {
        // With no line left nothing changes: the text stays and isStart keeps its value.
        if (!dialogFrame.HasLines)
            return false;
        var line = dialogFrame.DeQueueConversition()!;
        (nowSentence, isStart, dialogFrame.Drive) = (line, true, this);
        ResetContentIsEmpty();
        dialogFrame.LoadSentenceInfo(line);
        Begin(line.Sentence);
        return true;
    }

    public void ResetContentIsEmpty() => content.Text = "";

    public void DialogEnd() => isStart = false;

    protected abstract void Begin(string line);
}
