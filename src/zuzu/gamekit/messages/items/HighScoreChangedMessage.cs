namespace Zuzu;

/// <summary>The best score of an item changed whose kind has no message of its own.</summary>
public class HighScoreChangedMessage(GameItem gameItem, int newHighScore, int oldHighScore) : BaseMessage
{
    public GameItem GameItem = gameItem;
    public int NewHighScore = newHighScore;
    public int OldHighScore = oldHighScore;

    public override string ToString() => $"GameItem Type {GameItem.IdentifierBase}, GameItem Number {GameItem.number}, New High Score {NewHighScore}, Old High Score {OldHighScore}";
}
