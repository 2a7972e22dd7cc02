using Stage;

namespace Zuzu;

/// <summary>The waits of the running games.</summary>
public static class Delays
{
    /// <summary>Runs an action after some real time, unless the owner has gone by then.</summary>
    public static Motion Later(this Component owner, double seconds, Action action) =>
        Engine.Current.Motions.Call(seconds, action).OwnedBy(owner);
}
