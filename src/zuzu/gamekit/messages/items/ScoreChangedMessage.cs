namespace Zuzu;

/// <summary>The score of an item changed whose kind has no message of its own.</summary>
public class ScoreChangedMessage(GameItem gameItem, int newScore, int oldScore) : GameItemMessage(gameItem)
{
    public int NewScore = newScore;
    public int OldScore = oldScore;

    protected override string Change => $"New Score {NewScore}, Old Score {OldScore}";
}
