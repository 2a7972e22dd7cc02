using Stage;

namespace Tests.Stage.Pointers;

/// <summary>Writes down the pointer events of the kinds that it is told to hear.</summary>
public sealed class Ear : Component
{
    public static readonly List<string> Heard = [];
    public PointerKind[] kinds = [];
    public bool fails;

    protected internal override bool Hears(PointerKind kind) => kinds.Contains(kind);

    protected internal override void OnPointer(PointerKind kind, Pointer pointer)
    {
        Heard.Add($"{Object.Name} {kind}");
        if (fails)
            throw new InvalidOperationException("ear");
    }
}
