using System.Globalization;

namespace School;

/// <summary>A table of the content that is built into the school.</summary>
static class WrittenTable
{
    /// <summary>The cells of each line that is no heading.</summary>
    public static IEnumerable<string[]> Rows(string table)
    {
        using var file = new StreamReader(typeof(WrittenTable).Assembly.GetManifestResourceStream($"{table}.csv")!);
        return file.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Where(line => !line.Contains('#')).Select(line => line.Split(','));
    }

    public static int Int(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);
}
