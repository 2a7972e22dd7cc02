using Stage;

namespace Zuzu;

/// <summary>Lets a routine wait for files that are read in the background.</summary>
internal static class Reading
{
    /// <summary>Over when the work is, be it done or failed.</summary>
    public static Wait End(Task work, Component owner)
    {
        var isOver = false;
        Engine.Current.Background(() => Task.WhenAny(work), _ => isOver = true, owner);
        return Wait.Until(() => isOver);
    }
}
