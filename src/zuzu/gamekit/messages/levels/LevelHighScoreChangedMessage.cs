/*
 * Carries a level with its best score before and after, so a listener needs no memory of the
 * earlier one; ToString names the level by number.
 */
namespace Zuzu;

/// <summary>The best score of a part changed.</summary>
public class LevelHighScoreChangedMessage(Level level, int newHighScore, int oldHighScore) : BaseMessage
{
    public Level Level = level;
    public int NewHighScore = newHighScore;
    public int OldHighScore = oldHighScore;

    public override string ToString() => $"Level {Level.number}, New High Score {NewHighScore}, Old High Score {OldHighScore}";
}
