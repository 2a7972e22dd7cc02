namespace Stage;

/// <summary>Places the children of its object, or sizes it, whenever they change.</summary>
public abstract class Layout : Component
{
    /// <summary>Places everything anew; called before the frame is drawn, and by whoever cannot wait so long.</summary>
    public abstract void Arrange();

    protected internal override void OnShown() => Engine.Arrangements.Add(this);
}
