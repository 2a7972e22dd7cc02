namespace Stage;

/// <summary>Lets its object follow a joint of the puppet that it stands in.</summary>
public sealed class Hang : Component
{
    [Stored]
    public string Joint { get; set; } = "";

    protected internal override void OnLateFrame()
    {
        if (Object.Parent?.Above<Puppet>() is { } puppet)
            (Object.LocalAt, Object.Turn) = puppet.Joint(Joint);
    }
}
