namespace Workshop;

/// <summary>The lines that nobody has recorded as they are written now.</summary>
public sealed class Voices
{
    /// <summary>Those that are not heard, by the paths of their sounds.</summary>
    public SortedDictionary<string, Line> Silent { get; } = new(StringComparer.Ordinal);

    /// <summary>Those to record: the silent ones, and those that are heard meanwhile at another pace than their list asks for.</summary>
    public SortedDictionary<string, Line> Due { get; } = new(StringComparer.Ordinal);

    /// <summary>Of lists that cannot be read.</summary>
    public Dictionary<string, ContentError> Mistakes { get; } = [];

    public Voices(Sources sources)
    {
        var recordings = sources.In("sounds").ToLookup(PathOf);
        foreach (var list in sources.In("lines", ".txt"))
            try
            {
                foreach (var line in Line.ReadList(File.ReadAllText(list.File)))
                {
                    var path = $"voice/{list.Name}/{line.Key}";
                    var recording = recordings[path].Select(source => new Recording(source)).FirstOrDefault(recording => recording.Fits(line));
                    if (recording == null)
                        Silent.Add(path, line);
                    if (recording?.HasPaceOf(line) != true)
                        Due.Add(path, line);
                }
            }
            catch (ContentError mistake)
            {
                Mistakes.Add($"lines/{list.Name}.txt", mistake);
            }
    }

    /// <summary>What a recording is called, whatever its kind.</summary>
    public static string PathOf(Source recording) => Path.ChangeExtension(recording.Name, null);
}
