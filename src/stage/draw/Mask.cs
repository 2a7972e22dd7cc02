namespace Stage;

/// <summary>Shows what stands below the object only inside its rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>Radius of the corners.</summary>
    [Stored]
    public float Round { get; set; }

    /// <summary>The next mask around this one that is in use.</summary>
    internal Mask? Outer => Object.Parent?.Above<Mask>() is var outer && outer is { Active: false } ? outer.Outer : outer;
}
