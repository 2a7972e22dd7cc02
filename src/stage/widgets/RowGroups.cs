namespace Stage;

/// <summary>Numbers the rows of a <see cref="LongList"/> that stand in groups: each heading, then what belongs to it.</summary>
public sealed class RowGroups(IEnumerable<int> sizes)
{
    /// <summary>The place of a heading within its group.</summary>
    public const int Heading = -1;

    private readonly int[] sizes = [.. sizes];
    private readonly HashSet<int> collapsed = [];

    /// <summary>All rows, the headings too.</summary>
    public int Count => StartOf(sizes.Length);

    /// <summary>The row of a group's heading.</summary>
    public int StartOf(int group) => group + Enumerable.Range(0, Math.Min(group, sizes.Length)).Sum(Shown);

    /// <summary>Only its heading has a row.</summary>
    public bool IsCollapsed(int group) => collapsed.Contains(group);

    /// <summary>Collapses a group, or opens it again; the list has to be shown anew then.</summary>
    public void Toggle(int group)
    {
        if (!collapsed.Remove(group))
            collapsed.Add(group);
    }

    /// <summary>The group of a row and its place there; null for a row that there is not.</summary>
    public (int Group, int Place)? Find(int row)
    {
        for (var group = 0; group < sizes.Length && row >= 0; group++)
        {
            if (row <= Shown(group))
                return (group, row - 1);
            row -= Shown(group) + 1;
        }
        return null;
    }

    private int Shown(int group) => IsCollapsed(group) ? 0 : sizes[group];
}
