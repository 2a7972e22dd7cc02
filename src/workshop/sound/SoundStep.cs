namespace Workshop;

/// <summary>Speaks the lines, plays the tunes, makes the effects. A recording of the same path takes the place of a made sound.</summary>
public sealed class SoundStep : IStep
{
    const double MusicLoudness = -27;
    const double EffectLoudness = -20;

    public IEnumerable<Job> Plan(Sources sources)
    {
        var recordings = sources.In("sounds")
            .Select(source => new Job(PathOf(source), source.Fingerprint, output => output.Copy(source.File, $"sounds/{source.Name}")))
            .ToList();
        var recorded = recordings.Select(job => job.Name).ToHashSet();
        return sources.In("tunes", ".txt").Select(tune => Play(tune, $"sounds/music/{tune.Name}", once: false))
            .Concat(sources.In("effects", ".txt").Select(effect => Play(effect, $"sounds/effects/{effect.Name}", once: true)))
            .Concat(sources.In("lines", ".txt").SelectMany(list => Speak(sources, list)))
            .Where(job => !recorded.Contains(job.Name))
            .Concat(recordings);
    }

    static string PathOf(Source recording) => Path.ChangeExtension($"sounds/{recording.Name}", null);

    static IEnumerable<Job> Speak(Sources sources, Source list)
    {
        try
        {
            var readings = new Readings(File.ReadAllText(Path.Combine(sources.Folder, "voices", "readings.txt")));
            return [.. Line.ReadList(File.ReadAllText(list.File)).Select(line => Speak(sources, readings, $"sounds/voice/{list.Name}/{line.Key}", line))];
        }
        catch (ContentError error)
        {
            return [new($"lines/{list.Name}.txt", "", _ => throw error)];
        }
    }

    static Job Speak(Sources sources, Readings readings, string path, Line line)
    {
        var voice = Path.GetFullPath(Path.Combine(sources.Folder, "voices", line.Speaker.ToLowerInvariant()));
        if (!File.Exists(voice))
            throw new ContentError($"{line.Key}: there is no voice for {line.Speaker} in content/voices");
        var phrases = line.Phrases.Select(phrase => (phrase.At, readings.Spell(phrase.Words))).ToList();
        return new(path, Fingerprint.Of(File.ReadAllText(voice), string.Concat(phrases), $"{line.Longest}"),
            output => Ogg.Save(new Speaker(voice).Say(phrases, line.Longest), output.Place(path + ".ogg"), quality: 1));
    }

    static Job Play(Source source, string path, bool once) => new(path, source.Fingerprint, output =>
    {
        var score = Score.Read(File.ReadAllText(source.File), once);
        var wave = Band.Play(score);
        if (score.Once)
            wave = wave.ShortenPauses(3).Fade(0.001, 0.08);
        var usual = once ? EffectLoudness : MusicLoudness;
        output.Notice = Band.Notice;
        Ogg.Save(wave.Level(usual + 20 * Math.Log10(score.Volume / 100)).RoundPeaks(), output.Place(path + ".ogg"), quality: 2);
    });
}
