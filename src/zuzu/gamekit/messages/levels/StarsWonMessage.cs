namespace Zuzu;

/// <summary>Stars of a part were won or lost; one bit a star.</summary>
public class StarsWonMessage(Level level, int newStarsWon, int oldStarsWon) : BaseMessage
{
    public Level Level = level;
    public int NewStarsWon = newStarsWon;
    public int OldStarsWon = oldStarsWon;

    public override string ToString() => $"Level {Level.number}, New Stars Won {NewStarsWon}, Old Stars Won {OldStarsWon}";
}
