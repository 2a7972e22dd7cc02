namespace Workshop;

/// <summary>
/// One spoken line: the name of its clip, who says it, the words, how many seconds it may take, and whether it is for children before school.
/// </summary>
public sealed record Line(string Key, string Speaker, string Words, double? Longest, bool IsSlow = false)
{
    const double SecondsOfCharacter = 0.2;

    static readonly char[] notInFileNames = ['\\', ':', '*', '?', '"', '<', '>', '|'];

    /// <summary>The words in pieces, each with the second at which it begins: `[3.5]` stands before words that must come then.</summary>
    public IEnumerable<(double At, string Words)> Phrases => Words.Split('[', StringSplitOptions.RemoveEmptyEntries)
        .Select(piece => piece.Split(']') is [var at, var words] && double.TryParse(at, out var seconds) ? (seconds, words) : (0, piece));

    /// <summary>How long it takes to say, as far as the words tell.</summary>
    public double Seconds => Math.Min(Phrases.Max(phrase => phrase.At + SecondsOfCharacter * phrase.Words.Length), Longest ?? double.MaxValue);

    /// <summary>Reads a list with `key speaker words [longest]` in each row; `#` begins a remark. A row `slowly` counts up to the next empty one.</summary>
    public static IReadOnlyList<Line> ReadList(string text)
    {
        var lines = new List<Line>();
        var keys = new HashSet<string>();
        var isSlow = false;
        foreach (var (number, row) in text.Split('\n').Index())
        {
            var columns = row.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            isSlow = row.Trim() != "" && (isSlow || columns is ["slowly"]);
            if (columns is [] or ["slowly"])
                continue;
            var line = Read(columns, isSlow) ?? throw new ContentError($"row {number + 1} is not `key speaker words [seconds]`: {row.Trim()}");
            if (line.Key.IndexOfAny(notInFileNames) >= 0 || line.Key.Split('/').Any(name => name is "" or "." or ".."))
                throw new ContentError($"row {number + 1}: {line.Key} cannot be the name of a file");
            if (!keys.Add(line.Key))
                throw new ContentError($"row {number + 1}: {line.Key} is there already");
            lines.Add(line);
        }
        return lines;
    }

    static Line? Read(string[] columns, bool isSlow) => columns switch
    {
        [var key, var speaker, var words] => new(key, speaker, words, null, isSlow),
        [var key, var speaker, var words, var longest] when double.TryParse(longest, out var seconds) => new(key, speaker, words, seconds, isSlow),
        _ => null
    };
}
