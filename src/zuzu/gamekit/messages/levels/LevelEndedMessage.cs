namespace Zuzu;

/// <summary>A part of a lesson ended.</summary>
public class LevelEndedMessage(Level level, bool won) : BaseMessage
{
    public Level Level = level;
    public bool Won = won;

    public override string ToString() => $"Level {Level}";
}
