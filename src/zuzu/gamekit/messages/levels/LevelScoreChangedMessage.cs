/*
 * Carries a level with its score before and after, so that 30 after 20 can be read as 10 gained.
 */
namespace Zuzu;

/// <summary>The score of a part changed.</summary>
public class LevelScoreChangedMessage(Level level, int newScore, int oldScore) : BaseMessage
{
    public Level Level = level;
    public int NewScore = newScore;
    public int OldScore = oldScore;

    public override string ToString() => $"Level {Level.number}, New Score {NewScore}, Old Score {OldScore}";
}
