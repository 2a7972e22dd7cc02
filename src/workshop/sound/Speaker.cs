namespace Workshop;

/// <summary>Speaks with the voice that a file of espeak-ng describes.</summary>
public sealed class Speaker(string voice)
{
    const double MostHaste = 1.2;
    const int UsualSpeed = 175;

    static readonly Tool espeak = new("espeak-ng", "espeak-ng");

    /// <summary>Speaks a little faster where the time is short, and refuses words that would have to be gabbled.</summary>
    public Wave Say(string words, double? longest = null)
    {
        var clip = Say(words, haste: 1);
        if (clip.Length > longest && clip.Length <= longest * MostHaste)
            clip = Say(words, haste: 1.03 * clip.Length / longest.Value);
        if (clip.Length > longest)
            throw new ContentError($"takes {clip.Length:0.0} s, but only {longest:0.0} s are free: use fewer words");
        return clip;
    }

    /// <summary>Speaks each phrase at its time; it has until the next one begins.</summary>
    public Wave Say(IReadOnlyList<(double At, string Words)> phrases, double? longest) => Wave.Mix([.. phrases.Select((phrase, place) =>
        Say(phrase.Words, (place + 1 < phrases.Count ? phrases[place + 1].At : longest) - phrase.At).After(phrase.At))]);

    Wave Say(string words, double haste)
    {
        // --load looks for the voice in the current folder
        var wav = espeak.Run(["--load", "-v", Path.GetFileName(voice), "-s", $"{UsualSpeed * haste:0}", "-a", "70", "--stdout", words],
            Path.GetDirectoryName(voice)!);
        return Polish(Wave.FromWav(wav));
    }

    /// <summary>Takes the machine out of the voice as far as it goes: no rumble, no hiss, short pauses, even loudness, a small room.</summary>
    static Wave Polish(Wave voice) => voice
        .LowCut(120)
        .HighCut(6800)
        .ShortenPauses(0.35)
        .Compress(ratio: 2.5)
        .InSmallRoom()
        .Level(-19)
        .RoundPeaks()
        .Fade(0.005, 0.05);
}
