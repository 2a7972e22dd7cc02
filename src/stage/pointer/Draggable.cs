using System.Numerics;

namespace Stage;

/// <summary>Follows the finger, in front of everything, and goes home when it is let go over nothing that keeps it.</summary>
public sealed class Draggable : Component
{
    private const int Front = 1000;
    private const double HomewardSeconds = 0.25;

    private bool isHeld;
    private Vector2 grip;
    private Vector2 home;
    private int order;

    /// <summary>Raised when the finger takes it.</summary>
    public readonly Signal Lifted = new();

    /// <summary>Raised with the object that keeps it, or with null when it goes home.</summary>
    public readonly Signal<SceneObject?> Dropped = new();

    /// <summary>The tag of objects that keep it; none for any place.</summary>
    [Stored]
    public string Onto { get; set; } = "";

    protected internal override void OnPointerBeginDrag(Pointer pointer)
    {
        isHeld = true;
        foreach (var motion in Engine.Motions.Of(Object))
            motion.Complete();
        (home, order, Object.Order) = (Object.At, Object.Order, Front);
        grip = Object.ScreenAt - pointer.Pressed!.ToScreen(pointer.Grip);
        Object.Need<Group>().TakesHits = false;
        Lifted.Raise();
    }

    protected internal override void OnPointerDrag(Pointer pointer)
    {
        if (isHeld)
            Object.ScreenAt = pointer.At + grip;
    }

    protected internal override void OnPointerEndDrag(Pointer pointer)
    {
        if (!isHeld)
            return;
        var keeper = pointer.Phase == PointerPhase.Cancelled ? null : Keeper(pointer.Under);
        LetGo();
        if (keeper == null)
            Object.MoveTo(home, HomewardSeconds);
        Dropped.Raise(keeper);
    }

    protected internal override void OnHidden()
    {
        if (!isHeld)
            return;
        LetGo();
        Object.At = home;
    }

    private void LetGo()
    {
        isHeld = false;
        Object.Order = order;
        Object.Need<Group>().TakesHits = true;
    }

    private SceneObject? Keeper(SceneObject? under)
    {
        while (under != null && Onto != "" && under.Tag != Onto)
            under = under.Parent;
        return under;
    }
}
