using Stage;

namespace Zuzu;

/// <summary>Chooses the one instance among the live copies of a class.</summary>
internal static class Found
{
    /// <summary>The copy that was chosen before, else the last one; all others are switched off then.</summary>
    public static T? Among<T>(List<T> copies, Func<T, bool> isActive, Action<T> activate) where T : Component
    {
        if (copies.Find(copy => isActive(copy)) is { } chosen)
            return chosen;
        if (copies.Count == 0)
            return null;
        activate(copies[^1]);
        foreach (var copy in copies.SkipLast(1))
            copy.Enabled = false;
        return copies[^1];
    }
}
