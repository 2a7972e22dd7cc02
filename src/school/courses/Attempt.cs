using System.Globalization;

namespace School;

/// <summary>One run through the questions of a chapter's test.</summary>
sealed class Attempt
{
    private const double LongestQuestion = 86400;

    private readonly Dictionary<string, double> solved = [];
    private readonly HashSet<string> missed = [];

    public int Total => solved.Count;
    public int Wrong => missed.Count;
    public int Seconds => (int)Math.Round(solved.Values.Sum());

    public bool HasMissed(string part) => missed.Contains(part);

    /// <summary>The runs in a log that solved all of some parts. Who comes back to a solved part has begun anew.</summary>
    public static IEnumerable<Attempt> In(IEnumerable<Logged> log, IReadOnlyCollection<string> parts)
    {
        var (attempt, open) = (new Attempt(), "");
        foreach (var entry in log)
        {
            if (entry.Kind == Logged.Opened)
                open = entry.Part;
            if (entry.Kind == Logged.Opened || !parts.Contains(open))
                continue;
            if (attempt.solved.ContainsKey(open))
                attempt = new();
            attempt.Note(open, entry);
            if (attempt.Total < parts.Count)
                continue;
            yield return attempt;
            attempt = new();
        }
    }

    private void Note(string part, Logged entry)
    {
        if (entry.Kind == Logged.Mistake)
            missed.Add(part);
        else
            solved[part] = double.TryParse(entry.Value, CultureInfo.InvariantCulture, out var seconds) && seconds > 0
                ? Math.Min(seconds, LongestQuestion)
                : 0;
    }
}
