namespace Zuzu;

/// <summary>A paused part of a lesson goes on.</summary>
public class LevelResumedMessage(Level level) : BaseMessage
{
    public Level Level = level;

    public override string ToString() => $"Level {Level}";
}
