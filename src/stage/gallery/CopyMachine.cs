namespace Stage;

/// <summary>Copies an object as it stands onto a tray.</summary>
public sealed class CopyMachine : Component
{
    [Stored(Required = true)]
    public SceneObject? Original { get; set; }

    [Stored(Required = true)]
    public SceneObject? Tray { get; set; }

    public void Copy() => Original!.Copy(Tray);
}
