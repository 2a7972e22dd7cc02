namespace Stage;

/// <summary>Helps people who mistyped a name.</summary>
public static class Names
{
    /// <summary>"'Label'" when that is near, else the names that are least far.</summary>
    public static string OneOf(IEnumerable<string> names, string typed)
    {
        var all = names.Select(name => (Name: name, Apart: Apart(name.ToLowerInvariant(), typed.ToLowerInvariant())))
            .OrderBy(static each => each.Apart).ToArray();
        if (all.Length == 0)
            return "none: there are none yet";
        return all[0].Apart <= Math.Max(2, typed.Length / 3) ? $"'{all[0].Name}'"
            : "one of " + string.Join(", ", all.Take(12).Select(static each => each.Name));
    }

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
