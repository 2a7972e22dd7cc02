namespace Zuzu;

/// <summary>A part of a lesson was paused.</summary>
public class LevelPausedMessage(Level level) : BaseMessage
{
    public Level Level = level;

    public override string ToString() => $"Level {Level}";
}
