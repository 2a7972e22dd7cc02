namespace Stage;

/// <summary>Lets other objects' code listen to what the pointer does here. It hears only the kinds that somebody asked for.</summary>
public sealed class PointerListener : Component
{
    private readonly Signal<Pointer>?[] signals = new Signal<Pointer>?[(int)PointerKind.Move + 1];

    /// <summary>Raised with each event of a kind.</summary>
    public Signal<Pointer> On(PointerKind kind) => signals[(int)kind] ??= new();

    protected internal override bool Hears(PointerKind kind) => signals[(int)kind] is { HasHandlers: true };

    protected internal override void OnPointer(PointerKind kind, Pointer pointer) => On(kind).Raise(pointer);
}
