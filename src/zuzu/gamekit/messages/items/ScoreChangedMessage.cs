namespace Zuzu;

/// <summary>The score of an item changed whose kind has no message of its own.</summary>
public class ScoreChangedMessage(GameItem gameItem, int newScore, int oldScore) : BaseMessage
{
    public GameItem GameItem = gameItem;
    public int NewScore = newScore;
    public int OldScore = oldScore;

    public override string ToString() => $"GameItem Type {GameItem.IdentifierBase}, GameItem Number {GameItem.number}, New Score {NewScore}, Old Score {OldScore}";
}
