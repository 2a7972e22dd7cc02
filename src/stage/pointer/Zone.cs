using System.Numerics;

namespace Stage;

/// <summary>
/// The object's rectangle, or the oval in it, apart from what takes the pointer. Code can ask for it by a point, and in the
/// fixed step it tells which other zones touch it on the screen. Nothing is pushed aside.
/// </summary>
public sealed class Zone : Component
{
    /// <summary>Raised with the object of a zone that begins to touch this one.</summary>
    public readonly Signal<SceneObject> Entered = new();

    /// <summary>Raised in each later fixed step in which it still does.</summary>
    public readonly Signal<SceneObject> Stayed = new();

    /// <summary>Raised when it has moved away, or was hidden or removed.</summary>
    public readonly Signal<SceneObject> Exited = new();

    [Stored]
    public bool Oval { get; set; }

    internal bool IsHeard => Entered.HasHandlers || Stayed.HasHandlers || Exited.HasHandlers;

    /// <summary>Where it lay when the fixed step's moves were done.</summary>
    internal Outline Outline { get; set; }

    internal List<Zone> Touching { get; } = [];

    internal bool Holds(Vector2 screenPoint)
    {
        if (!Object.Covers(screenPoint))
            return false;
        var fromMiddle = (Object.FromScreen(screenPoint) / Object.Extent + Object.Pivot) * 2 - Vector2.One;
        return !Oval || fromMiddle.LengthSquared() <= 1;
    }

    protected internal override void OnShown() => Engine.Contacts.Add(this);

    protected internal override void OnHidden()
    {
        Engine.Contacts.Remove(this);
        Touching.Clear();
    }
}
