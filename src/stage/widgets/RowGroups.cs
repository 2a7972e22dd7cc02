namespace Stage;

/// <summary>Numbers the rows of a <see cref="LongList"/> that stand in groups: each heading, then what belongs to it.</summary>
public sealed class RowGroups(IEnumerable<int> sizes)
{
    /// <summary>The place of a heading within its group.</summary>
    public const int Heading = -1;

    private readonly int[] sizes = [.. sizes];

    /// <summary>All rows, the headings too.</summary>
    public int Count => StartOf(sizes.Length);

    /// <summary>The row of a group's heading.</summary>
    public int StartOf(int group) => group + sizes.Take(group).Sum();

    /// <summary>The group of a row and its place there; null for a row that there is not.</summary>
    public (int Group, int Place)? Find(int row)
    {
        for (var group = 0; group < sizes.Length && row >= 0; group++)
        {
            if (row <= sizes[group])
                return (group, row - 1);
            row -= sizes[group] + 1;
        }
        return null;
    }
}
