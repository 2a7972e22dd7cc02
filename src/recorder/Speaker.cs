using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Workshop;

namespace Recorder;

/// <summary>Says lines in the manner of their speakers.</summary>
public sealed class Speaker(Speech speech, Pronunciation pronunciation)
{
    const double MostHaste = 1.12;
    const double LongestPause = 0.35;

    // for children before school: syllables a second, the tempos that may be taken for that, and seconds of thinking
    const double SlowSyllables = 3.25, SlowestTempo = 0.75, QuickestSlowTempo = 0.95, PauseOfClause = 0.4, PauseOfSentence = 0.65;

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
        return Wave.Mix([.. phrases.Zip(ends, (phrase, end) => Say(phrase.Words, line, end - phrase.At).After(phrase.At))])
            .Level(-19)
            .RoundPeaks()
            .Fade(0.005, 0.05);
    }

    /// <summary>A little faster where the time is short; words that would have to be gabbled are refused.</summary>
    Wave Say(string words, Line line, double? longest)
    {
        var phrase = pronunciation.Spell(words);
        var clip = line.IsSlow ? Join(Clauses(words), line.Speaker) : Say(phrase, line.Speaker, calm: 1);
        var tempo = phrase.IsShort ? 1
            : line.IsSlow ? Math.Clamp(clip.Length * SlowSyllables / phrase.Syllables, SlowestTempo, QuickestSlowTempo)
            : manners[line.Speaker].Tempo;
        var needed = clip.Length / longest ?? 0;
        if (needed > MostHaste * (line.IsSlow ? QuickestSlowTempo : tempo))
            throw new ContentError($"“{words}” takes {clip.Length / tempo:0.0} s, but only {longest:0.0} s are free: use fewer words");
        // the last hundredth is for what rounding adds
        return Change(clip, $"atempo={Math.Max(tempo, needed * 1.01)}");
    }

    /// <summary>At the tempo of the model.</summary>
    Wave Say(Phrase phrase, string speaker, int calm)
    {
        var pitch = manners[speaker].Pitch;
        // a short word alone would be slurred; of three in a row the last is clear
        var clip = phrase.IsShort
            ? speech.Say(pronunciation.Number(string.Join(' ', Enumerable.Repeat(phrase.Sentence, 3))), speaker, speed: 0.7)
            : speech.Say(pronunciation.Number(phrase.Sounds), speaker, 1 / pitch, calm);
        clip = Change(clip, $"asetrate={Speech.Rate * pitch},aresample={Speech.Rate}").LowCut(70).ShortenPauses(LongestPause);
        return phrase.IsShort ? LastOfThree(clip).ShortenPauses(LongestPause) : clip;
    }

    /// <summary>What is said in one breath. Short words stay with their neighbours.</summary>
    static List<string> Clauses(string words)
    {
        var clauses = new List<string>();
        foreach (Match clause in Regex.Matches(words, @"\P{P}+\p{P}*"))
            if (clauses.Count > 0 && (IsShort(clauses[^1]) || (IsShort(clause.Value) && clause.Index + clause.Length == words.Length)))
                clauses[^1] += clause.Value;
            else
                clauses.Add(clause.Value);
        return clauses;

        static bool IsShort(string clause) => clause.Count(char.IsLetter) <= Phrase.Short;
    }

    /// <summary>With time to think behind each clause, and more behind a sentence.</summary>
    Wave Join(IEnumerable<string> clauses, string speaker)
    {
        var (joined, end) = (new List<Wave>(), 0.0);
        foreach (var words in clauses)
        {
            var clip = Say(pronunciation.Spell(words), speaker, calm: 2).Fade(0.005, 0.05);
            joined.Add(clip.After(end));
            end += clip.Length + (words[^1] is '。' or '！' or '？' ? PauseOfSentence : PauseOfClause);
        }
        return Wave.Mix(joined);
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
