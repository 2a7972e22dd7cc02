namespace Stage;

/// <summary>One thing that an <see cref="Animator"/> can do, and when it does it.</summary>
[Record]
public sealed class AnimatorState
{
    public string name = "";

    /// <summary>A timeline file that plays meanwhile.</summary>
    public string timeline = "";

    /// <summary>A clip that the object's puppet plays meanwhile.</summary>
    public string clip = "";

    public bool loop;

    /// <summary>The trigger that starts it.</summary>
    public string on = "";

    /// <summary>The flag that keeps it going while it is set.</summary>
    public string during = "";

    /// <summary>The state that follows at its end; none to stay as it is.</summary>
    public string then = "";
}
