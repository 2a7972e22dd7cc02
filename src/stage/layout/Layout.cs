using System.Numerics;

namespace Stage;

/// <summary>Places the children of its object, or sizes it, whenever they change.</summary>
public abstract class Layout : Component
{
    /// <summary>Places everything anew; called before the frame is drawn, and by whoever cannot wait so long.</summary>
    public abstract void Arrange();

    /// <summary>The size that everything in the object needs, if this layout knows.</summary>
    public virtual Vector2? Needs => null;

    protected internal override void OnShown() => Engine.Arrangements.Add(this);

    /// <summary>Takes a new setting and has everything placed anew.</summary>
    protected void Change<T>(ref T setting, T value)
    {
        setting = value;
        if (Active)
            Engine.Arrangements.Add(this);
    }
}
