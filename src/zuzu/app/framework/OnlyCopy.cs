using Stage;

namespace Zuzu;

/// <summary>The copy of a component that its class knows. It is not held: with a removed one, its whole scene would stay in memory.</summary>
internal sealed class OnlyCopy<T> where T : Component
{
    private readonly WeakReference<T?> known = new(null);

    /// <summary>None once it has been removed.</summary>
    public T? Live
    {
        get => known.TryGetTarget(out var copy) ? copy.Live() : null;
        set => known.SetTarget(value);
    }
}
