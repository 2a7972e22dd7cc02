namespace Zuzu;

/// <summary>The best score of an item changed whose kind has no message of its own.</summary>
public class HighScoreChangedMessage(GameItem gameItem, int newHighScore, int oldHighScore) : GameItemMessage(gameItem)
{
    public int NewHighScore = newHighScore;
    public int OldHighScore = oldHighScore;

    protected override string Change => $"New High Score {NewHighScore}, Old High Score {OldHighScore}";
}
