/*
 * Plans the jobs for all sound: tunes and effects played from their scores, recordings, silence
 * for lines not yet recorded, and mistakes in the voices. The path below `sounds/` is what they
 * are matched by, and it decides which source wins when several offer the same sound. Problems
 * with a file are thrown inside its job, not while planning.
 */
using Stage;

namespace Workshop;

/// <summary>
/// Plays the tunes, makes the effects, and takes what is recorded, all as Ogg. A recording takes the place of a made sound of the same path;
/// a line without one lasts as long as its words would, in silence, so that all that waits for its end goes on.
/// </summary>
public sealed class SoundStep(TextWriter log) : IStep
{
    const double MusicLoudness = -27;
    const double EffectLoudness = -20;
    const int VoiceRate = 24000;
    const int NamesShown = 5;

    public IEnumerable<Job> Plan(Sources sources)
    {
        var voices = new Voices(sources);
        Name(voices.Silent.Keys);
        // Files of the same path land in one group, so that Take can see and refuse duplicates.
        var recordings = sources.In("sounds").GroupBy(Voices.PathOf).ToDictionary(files => files.Key);
        // Cutting `sounds/` off the job name leaves the path that recordings are grouped by. A
        // recording whose line is still listed as silent is left out, so that only the silence is
        // written to that path.
        return sources.In("tunes", ".txt").Select(tune => Play(tune, $"music/{tune.Name}", once: false))
            .Concat(sources.In("effects", ".txt").Select(effect => Play(effect, $"effects/{effect.Name}", once: true)))
            .Where(job => !recordings.ContainsKey(job.Name["sounds/".Length..]))
            .Concat(recordings.Values.Where(files => !voices.Silent.ContainsKey(files.Key)).Select(Take))
            .Concat(voices.Silent.Select(line => KeepSilent(line.Key, line.Value)))
            .Concat(voices.Mistakes.Select(mistake => new Job(mistake.Key, "", _ => throw mistake.Value)));
    }

    void Name(ICollection<string> silent)
    {
        if (silent.Count == 0)
            return;
        // With seven silent lines, five are named, followed by \"and 2 more\".
        var more = silent.Count > NamesShown ? $" and {silent.Count - NamesShown} more" : "";
        log.WriteLine($"silent until recorded (docs/sound.md): {string.Join(", ", silent.Take(NamesShown))}{more}");
    }

    static Job Take(IGrouping<string, Source> files) =>
        new($"sounds/{files.Key}", Fingerprint.Of([.. files.Select(file => file.Fingerprint)]), output =>
        {
            if (files.Count() > 1)
                throw new ContentError($"is recorded twice: keep one of {string.Join(" and ", files.Select(file => file.Name))}");
            var (file, name) = files.Single();
            // Ogg is copied as it is, without a second lossy encoding; other kinds are decoded
            // first.
            if (name.EndsWith(".ogg"))
                output.Copy(file, $"sounds/{name}");
            else if (Clip.Decode(name, File.ReadAllBytes(file)) is { } sound)
                Ogg.Save(sound, output.Place($"sounds/{files.Key}.ogg"));
            else
                throw new ContentError("is neither Ogg nor MP3 nor WAV");
        });

    /// <summary>
    /// Depends on the length alone, so new words that take equally long do not rebuild the silence.
    /// A line of 2 seconds becomes 48000 empty samples.
    /// </summary>
    static Job KeepSilent(string path, Line line) => new($"sounds/{path}", Fingerprint.Of($"{line.Seconds}"), output =>
        Ogg.Save(new(VoiceRate, new float[(int)(line.Seconds * VoiceRate)]), output.Place($"sounds/{path}.ogg"), quality: -1));

    static Job Play(Source source, string path, bool once) => new($"sounds/{path}", source.Fingerprint, output =>
    {
        var score = Score.Read(File.ReadAllText(source.File), once);
        var wave = Band.Play(score);
        // Asks the score, not the parameter, because a tune can contain the row `once`. A looping
        // tune is left alone, as fading its ends would be heard at every round.
        if (score.Once)
            wave = wave.ShortenPauses(3).Fade(0.001, 0.08);
        // Goes by the kind of source, so a tune that plays once still gets the level of music.
        var usual = once ? EffectLoudness : MusicLoudness;
        output.Notice = Band.Notice;
        // Volume 100 changes nothing and 50 takes off about 6, which brings music from -27 to -33.
        // Peaks are rounded last, after the level has raised or lowered them.
        Ogg.Save(wave.Level(usual + 20 * Math.Log10(score.Volume / 100)).RoundPeaks(), output.Place($"sounds/{path}.ogg"), quality: 2);
    });
}
