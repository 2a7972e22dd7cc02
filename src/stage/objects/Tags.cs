namespace Stage;

/// <summary>The tags that code may give out and look for by a name from outside.</summary>
public static class Tags
{
    private static readonly string[] Names =
        ["", "Player", "Basket", "Collider", "Grid", "Start", "ContinueWrite", "AtWillDragTarget", "LineTargert"];

    /// <summary>The tag itself; an unknown name is an error.</summary>
    public static string Known(string tag) => Names.Contains(tag)
        ? tag
        : throw new ArgumentException($"there is no tag '{tag}'; there are {string.Join(", ", Names[1..])}");
}
