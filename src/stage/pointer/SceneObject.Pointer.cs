namespace Stage;

public sealed partial class SceneObject
{
    /// <summary>The nearest object, from this one upwards, that hears a kind of event.</summary>
    public SceneObject? Hearer(PointerKind kind)
    {
        for (var above = this; above != null; above = above.Parent)
            if (above.Hears(kind))
                return above;
        return null;
    }

    /// <summary>Gives an event to the nearest object, from this one upwards, that hears its kind: a click by code, a drag passed on.</summary>
    public void Send(PointerKind kind, Pointer? pointer = null) => Hearer(kind)?.Tell(kind, pointer ?? Engine.Current.Input.Primary);

    /// <summary>Gives an event to this object's own components.</summary>
    internal void Tell(PointerKind kind, Pointer pointer)
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i] is { Active: true } component && component.Hears(kind))
                Engine.Current.Run(component, (component, kind, pointer), static call => call.component.OnPointer(call.kind, call.pointer));
    }

    /// <summary>Whether another object is this one or stands in it.</summary>
    internal bool Holds(SceneObject? other)
    {
        while (other != null && other != this)
            other = other.Parent;
        return other != null;
    }

    internal bool TakesFurtherFingers => components.Exists(static component => component.TakesFurtherFingers);

    private bool Hears(PointerKind kind)
    {
        foreach (var component in components)
            if (component.Active && component.Hears(kind))
                return true;
        return false;
    }
}
