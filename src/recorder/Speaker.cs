using System.Runtime.InteropServices;
using Workshop;

namespace Recorder;

/// <summary>Says lines in the manner of their speakers.</summary>
public sealed class Speaker(Speech speech, Pronunciation pronunciation)
{
    const double MostHaste = 1.12;
    const double LongestPause = 0.35;

    static readonly Tool filter = new("ffmpeg", "ffmpeg");

    static readonly Dictionary<string, (double Pitch, double Tempo)> manners = new()
    {
        ["Zuzu"] = (1.08, 0.82), ["RuVu"] = (1.06, 0.95), ["BaDu"] = (0.88, 0.82), ["Rozurave"] = (0.96, 0.82), ["narrator"] = (1, 0.84)
    };

    /// <summary>Each phrase begins at its time and has until the next one.</summary>
    public Wave Say(Line line)
    {
        if (!manners.ContainsKey(line.Speaker))
            throw new ContentError($"there is no voice for {line.Speaker}, only for {string.Join(", ", manners.Keys)}");
        var phrases = line.Phrases.ToList();
        var ends = phrases.Skip(1).Select(phrase => (double?)phrase.At).Append(line.Longest);
        return Wave.Mix([.. phrases.Zip(ends, (phrase, end) => Say(phrase.Words, line.Speaker, end - phrase.At).After(phrase.At))])
            .Level(-19)
            .RoundPeaks()
            .Fade(0.005, 0.05);
    }

    /// <summary>A little faster where the time is short; words that would have to be gabbled are refused.</summary>
    Wave Say(string words, string speaker, double? longest)
    {
        var (pitch, tempo) = manners[speaker];
        var phrase = pronunciation.Spell(words);
        // a short word alone would be slurred; of three in a row the last is clear
        var clip = phrase.IsShort
            ? speech.Say(pronunciation.Number(string.Join(' ', Enumerable.Repeat(phrase.Sentence, 3))), speaker, speed: 0.7)
            : speech.Say(pronunciation.Number(phrase.Sounds), speaker, 1 / pitch);
        clip = Change(clip, $"asetrate={Speech.Rate * pitch},aresample={Speech.Rate}").LowCut(70).ShortenPauses(LongestPause);
        if (phrase.IsShort)
            (clip, tempo) = (LastOfThree(clip).ShortenPauses(LongestPause), 1);
        var haste = clip.Length / tempo / longest ?? 1;
        if (haste > MostHaste)
            throw new ContentError($"“{words}” takes {clip.Length / tempo:0.0} s, but only {longest:0.0} s are free: use fewer words");
        // the last hundredth is for what rounding adds
        return Change(clip, $"atempo={tempo * (haste > 0.99 ? haste * 1.01 : 1)}");
    }

    /// <summary>
    /// Begins at a soft moment near two thirds. A softer one farther away may lie within the word, so for each hundredth it has to be
    /// softer by a decibel.
    /// </summary>
    static Wave LastOfThree(Wave clip)
    {
        const int moment = Speech.Rate / 20, step = Speech.Rate / 100;
        var samples = clip.Channels[0];
        var start = Enumerable.Range(0, samples.Length / step)
            .Select(i => i * step)
            .Where(i => i > 0.62 * samples.Length && i < 0.76 * samples.Length)
            .MinBy(i => 10 * Math.Log10(samples.AsSpan(i, moment).ToArray().Average(x => x * x) + 1e-9)
                + 100 * Math.Abs((double)i / samples.Length - 2 / 3.0));
        return new(Speech.Rate, samples[start..]);
    }

    static Wave Change(Wave wave, string how)
    {
        var samples = filter.Run($"-v error -f f32le -ar {wave.Rate} -ac 1 -i - -af {how} -f f32le -ar {wave.Rate} -".Split(' '),
            input: MemoryMarshal.AsBytes(wave.Channels[0].AsSpan()).ToArray());
        return new(wave.Rate, MemoryMarshal.Cast<byte, float>(samples).ToArray());
    }
}
