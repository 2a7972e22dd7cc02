namespace Stage;

/// <summary>Waits that end with their component.</summary>
public static class Delays
{
    /// <summary>Runs an action after some real time, unless the owner has gone by then.</summary>
    public static Motion Later(this Component owner, double seconds, Action action) =>
        Engine.Current.Motions.Call(seconds, action).OwnedBy(owner);

    /// <summary>Shows an object, and hides it again after some real time.</summary>
    public static void ShowFor(this Component owner, SceneObject shown, double seconds)
    {
        shown.Visible = true;
        owner.Later(seconds, () => shown.Visible = false);
    }
}
