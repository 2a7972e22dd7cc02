namespace Stage;

/// <summary>For the gallery: does on its first frame what the code of a page would.</summary>
public sealed class FirstStep : Component
{
    public readonly Signal Does = new();

    protected internal override void OnFirstFrame() => Does.Raise();
}
