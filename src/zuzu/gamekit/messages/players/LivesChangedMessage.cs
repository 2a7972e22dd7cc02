namespace Zuzu;

/// <summary>The player won or lost lives.</summary>
public class LivesChangedMessage(int newLives, int oldLives) : BaseMessage
{
    public int NewLives = newLives;
    public int OldLives = oldLives;

    public override string ToString() => $"New Lives {NewLives}, Old Lives {OldLives}";
}
