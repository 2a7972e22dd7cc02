namespace Stage;

/// <summary>Shows what stands below the object only inside its rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>Radius of the corners.</summary>
    [Stored]
    public float Round { get; set; }

    internal Mask? Outer => Object.Parent?.Above<Mask>();
}
