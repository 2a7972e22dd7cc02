namespace Workshop;

/// <summary>The lines that are silent, because nobody has recorded them as they are written now.</summary>
public sealed class Voices
{
    /// <summary>By the paths of their sounds.</summary>
    public SortedDictionary<string, Line> Silent { get; } = new(StringComparer.Ordinal);

    /// <summary>Of lists that cannot be read.</summary>
    public Dictionary<string, ContentError> Mistakes { get; } = [];

    public Voices(Sources sources)
    {
        var recordings = sources.In("sounds").ToLookup(PathOf);
        foreach (var list in sources.In("lines", ".txt"))
            try
            {
                foreach (var line in Line.ReadList(File.ReadAllText(list.File)))
                    if ($"voice/{list.Name}/{line.Key}" is var path && !recordings[path].Any(source => new Recording(source).Fits(line)))
                        Silent.Add(path, line);
            }
            catch (ContentError mistake)
            {
                Mistakes.Add($"lines/{list.Name}.txt", mistake);
            }
    }

    /// <summary>What a recording is called, whatever its kind.</summary>
    public static string PathOf(Source recording) => Path.ChangeExtension(recording.Name, null);
}
