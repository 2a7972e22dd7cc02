/*
 * Reads a tune row by row into settings, chords, tones and parts, and then turns the written notes
 * of the parts into keys. That second pass waits for the last row, because the key, the chords and
 * the full length may be written below the notes. The bar length is the exception: bar lines are
 * checked while reading, so it must stand above them. Errors in a row are reported with its
 * number.
 */
using System.Text.RegularExpressions;

namespace Workshop;

/// <summary>A tune or an effect as it is written: what sounds when. `docs/sound.md` shows how to write one.</summary>
public sealed partial class Score
{
    /// <summary>
    /// The first note of each key as a MIDI number. G to Bb lie below C, which keeps all keys
    /// between 55 and 65.
    /// </summary>
    static readonly Dictionary<string, int> keys = new()
    {
        ["C"] = 60, ["D"] = 62, ["Eb"] = 63, ["E"] = 64, ["F"] = 65, ["G"] = 55, ["Ab"] = 56, ["A"] = 57, ["Bb"] = 58
    };

    /// <summary>
    /// Semitones from the first note of a major scale to each of its seven steps.
    /// </summary>
    static readonly int[] scale = [0, 2, 4, 5, 7, 9, 11];

    static readonly Dictionary<char, int> drums = new()
    {
        ['k'] = 36, ['r'] = 37, ['s'] = 38, ['c'] = 39, ['h'] = 42, ['o'] = 46, ['x'] = 49, ['b'] = 54, ['m'] = 70, ['w'] = 76, ['v'] = 77, ['t'] = 81
    };

    /// <summary>
    /// Degrees as written, counted from 1, each lasting one bar.
    /// </summary>
    readonly List<int> chords = [];
    int one = keys["C"];
    double bar = 4;

    public double Tempo { get; private set; } = 100;

    /// <summary>How loud the whole is, 100 being the usual.</summary>
    public double Volume { get; private set; } = 100;

    /// <summary>Whether it ends; a tune goes round unless it says so.</summary>
    public bool Once { get; private set; }

    public List<Part> Parts { get; } = [];

    public List<Tone> Tones { get; } = [];

    /// <summary>
    /// Chords decide the length if there are any: four of them in bars of 4 make 16 beats, and
    /// longer parts are cut off there. Otherwise the longest part decides.
    /// </summary>
    double Beats => chords.Count > 0 ? chords.Count * bar : Parts.Select(part => part.Beats).DefaultIfEmpty().Max();

    /// <summary>
    /// Tones are timed in seconds and ignore the tempo, so the later end of the two counts; 16
    /// beats at tempo 120 are 8 seconds.
    /// </summary>
    public double Seconds => Math.Max(Beats * 60 / Tempo, Tones.Select(tone => tone.Start + tone.Length).DefaultIfEmpty().Max());

    public static Score Read(string text, bool once = false)
    {
        var score = new Score { Once = once };
        foreach (var (number, row) in text.Split('\n').Index())
        {
            var words = row.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            // Only a # at the very start makes a remark, since within a row it sharpens a note.
            if (words.Length == 0 || row.StartsWith('#'))
                continue;
            try
            {
                score.Read(words);
            }
            catch (Exception error) when (error is FormatException or KeyNotFoundException or ContentError)
            {
                throw new ContentError($"row {number + 1}, {row.Trim()}: {error.Message}");
            }
        }
        score.FillUp();
        return score;
    }

    void Read(string[] words)
    {
        switch (words)
        {
            case ["tempo", var beats]:
                Tempo = double.Parse(beats);
                break;
            case ["key", var name]:
                one = keys[name];
                break;
            case ["bar", var beats]:
                bar = double.Parse(beats);
                break;
            case ["volume", var percent]:
                Volume = double.Parse(percent);
                break;
            case ["once"]:
                Once = true;
                break;
            case ["chords", .. var degrees]:
                chords.AddRange(degrees.Where(degree => degree != "|").Select(int.Parse));
                break;
            case ["tone" or "noise", var pitch, var length, var loudness, .. var rest]:
                // `400>200` glides between two pitches; a single number is both start and end.
                var ends = pitch.Split('>').Select(double.Parse).ToArray();
                // The start is read from the first word after the loudness, so `swell` has to come
                // after a start.
                Tones.Add(new(words[0] == "noise", ends[0], ends[^1], double.Parse(length), double.Parse(loudness),
                    Start: rest.Length > 0 ? double.Parse(rest[0]) : 0, Swells: rest.Contains("swell")));
                break;
            // A first word that is no instrument falls through to the notes, so a row of just two
            // notes is read as such.
            case [var instrument, var loudness] when Instrument.Exists(instrument):
                Parts.Add(new(instrument, double.Parse(loudness)));
                break;
            default:
                foreach (var word in words)
                    ReadNote(Parts.LastOrDefault() ?? throw new ContentError("name an instrument first"), word);
                break;
        }
    }

    void ReadNote(Part part, string word)
    {
        if (word == "|")
        {
            // A bar line adds no time; it only checks that the beats so far fill whole bars.
            if (part.Beats % bar != 0)
                throw new ContentError($"a bar ends after {part.Beats % bar} of {bar} beats");
            return;
        }
        if (word == "-")
        {
            part.Hold();
            return;
        }
        var note = NoteForm().Match(word);
        if (!note.Success)
            throw new ContentError($"{word} is no note");
        // Each slash halves the beat and a dot adds half of the result: `5//` lasts 0.25 and `5/.`
        // lasts 0.75.
        var length = Math.Pow(0.5, note.Groups["halves"].Length) * (note.Groups["dot"].Success ? 1.5 : 1);
        // A 0 is a rest: it takes its time but leaves no pitch. `1+3+5` yields three pitches that
        // sound together.
        part.Add(length, [.. note.Groups["pitch"].Captures.Select(pitch => pitch.Value).Where(pitch => pitch != "0")]);
    }

    /// <summary>
    /// Both groups are called pitch, so their captures gather in one list.
    /// </summary>
    [GeneratedRegex(@"^(?<pitch>[0-7a-z][#',]*)(\+(?<pitch>[1-7a-z][#',]*))*(?<halves>/*)(?<dot>\.)?$")]
    private static partial Regex NoteForm();

    /// <summary>Parts shorter than the tune start over, so that a rhythm is written once.</summary>
    void FillUp()
    {
        var whole = Beats;
        // Drums are looked up by their letter alone and ignore key and chords.
        foreach (var part in Parts)
            part.Play(whole, part.Instrument == Instrument.Drums ? (pitch, _) => drums[pitch[0]] : KeyOf);
    }

    int KeyOf(string pitch, double beat)
    {
        // Digits count from the first note of the key, letters climb in thirds from the root of
        // the chord: a is the root, b two steps up, c four.
        var step = char.IsDigit(pitch[0]) ? pitch[0] - '1' : ChordAt(beat) + 2 * (pitch[0] - 'a');
        // Adding 7 and taking one octave back keeps the remainder from going negative. Step -3
        // gives degree 4 and octave -1, which in C is 60 + 7 - 12 = 55.
        var octave = Math.DivRem(step + 7, 7, out var degree) - 1 + pitch.Count(c => c == '\'') - pitch.Count(c => c == ',');
        return one + scale[degree] + 12 * octave + pitch.Count(c => c == '#');
    }

    /// <summary>The root of the chord at this beat, in steps above the first note of the key; 5, 6 and 7 lie below it.</summary>
    int ChordAt(double beat)
    {
        if (chords.Count == 0)
            throw new ContentError("the notes a to d belong to a chord, but the tune has no `chords`");
        // With bars of 4, beat 5 falls into the second chord; after the last chord the row starts
        // again.
        var step = chords[(int)(beat / bar) % chords.Count] - 1;
        return step < 4 ? step : step - 7;
    }
}
