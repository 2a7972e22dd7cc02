namespace Zuzu;

/// <summary>How far the next scene has been loaded.</summary>
public class LevelLoadMessage(float progress, string text) : BaseMessage
{
    public float Progress = progress;
    public string Text = text;
}
