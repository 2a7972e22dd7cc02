namespace Zuzu;

/// <summary>How far scripts have been loaded; left for scripts.</summary>
public class LuaLoadMessage(float progress) : BaseMessage
{
    public float Progress = progress;
}
