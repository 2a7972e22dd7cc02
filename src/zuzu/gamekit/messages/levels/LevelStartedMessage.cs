namespace Zuzu;

/// <summary>A part of a lesson began.</summary>
public class LevelStartedMessage(Level level) : BaseMessage
{
    public Level Level = level;

    public override string ToString() => $"Level {Level}";
}
