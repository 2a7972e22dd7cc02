namespace Workshop;

/// <summary>What one instrument plays.</summary>
public sealed class Part(string instrument, double loudness)
{
    readonly List<(double Start, double Length, string[] Pitches)> written = [];

    public string Instrument => instrument;
    public double Loudness => loudness;
    public double Beats { get; private set; }
    public List<Note> Notes { get; } = [];

    public void Add(double beats, string[] pitches)
    {
        written.Add((Beats, beats, pitches));
        Beats += beats;
    }

    /// <summary>The last note goes on for a beat.</summary>
    public void Hold()
    {
        if (written.Count == 0)
            throw new ContentError("there is no note to hold");
        written[^1] = written[^1] with { Length = written[^1].Length + 1 };
        Beats++;
    }

    /// <summary>Turns what is written into notes, over and over until the tune is full.</summary>
    public void Play(double whole, Func<string, double, int> keyOf)
    {
        for (double round = 0; Beats > 0 && round < whole; round += Beats)
            foreach (var (start, length, pitches) in written.Where(note => round + note.Start < whole))
                Notes.AddRange(pitches.Select(pitch => new Note(round + start, length, keyOf(pitch, round + start))));
    }
}
