namespace Stage;

/// <summary>Helps people who mistyped a name.</summary>
public static class Names
{
    /// <summary>"'Label'" when that is near, else the first names there are.</summary>
    public static string OneOf(IEnumerable<string> names, string typed)
    {
        var all = names.ToArray();
        if (Nearest(all, typed) is { } near)
            return $"'{near}'";
        if (all.Length == 0)
            return "none: there are none yet";
        return "one of " + string.Join(", ", all.Order(StringComparer.Ordinal).Take(12));
    }

    public static string? Nearest(IEnumerable<string> names, string typed) =>
        names.Select(name => (name, apart: Apart(name.ToLowerInvariant(), typed.ToLowerInvariant())))
            .Where(pair => pair.apart <= Math.Max(2, typed.Length / 3))
            .OrderBy(pair => pair.apart).Select(pair => pair.name).FirstOrDefault();

    /// <summary>How many letters must be added, dropped or changed.</summary>
    private static int Apart(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0]++;
            for (var j = 1; j <= b.Length; j++)
            {
                var change = corner + (a[i - 1] == b[j - 1] ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[b.Length];
    }
}
