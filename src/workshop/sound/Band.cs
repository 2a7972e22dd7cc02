/*
 * Turns a score into one wave. Each part and each tone is rendered alone into a buffer of the full
 * length, brought to its own loudness and then mixed. A part gets its own synthesizer, which is
 * driven from note to note in order of time. The mix is looped to the length of the score unless
 * the score plays once.
 */
using MeltySynth;

namespace Workshop;

/// <summary>Plays what is written.</summary>
public static class Band
{
    const int Rate = 44100;
    /// <summary>
    /// Channels count from 0 here, so this is the tenth, which General MIDI keeps for percussion.
    /// </summary>
    const int DrumChannel = 9;
    const int Touch = 80;
    /// <summary>
    /// Seconds rendered beyond the end of the score, so that the last notes can ring out.
    /// </summary>
    const double FadingAway = 3;
    const string Instruments = "/usr/share/sounds/sf2/TimGM6mb.sf2";

    /// <summary>Whose instruments are heard.</summary>
    public const string Notice = "Music and sound effects are played with TimGM6mb, a bank of instruments by Tim Brechbill (GNU GPL 2).";

    /// <summary>
    /// Loaded at the first part that is played, so a score of tones alone does without the
    /// soundfont.
    /// </summary>
    static readonly Lazy<SoundFont> font = new(() => File.Exists(Instruments)
        ? new SoundFont(Instruments)
        : throw new MissingTool("the soundfont", "timgm6mb-soundfont"));

    /// <summary>Every part gets the loudness that its author gave it, however loud the instrument is by nature.</summary>
    public static Wave Play(Score score)
    {
        var samples = (int)((score.Seconds + FadingAway) * Rate);
        var mix = Wave.Mix(
        [
            .. score.Parts.Select(part => Balance(Play(part, score.Tempo, samples), part.Loudness)),
            .. score.Tones.Select(tone => Balance(Play(tone, samples), tone.Loudness))
        ]);
        return score.Once ? mix : mix.Loop(score.Seconds);
    }

    /// <summary>
    /// Loudness 100 asks for a level of -20, and 50 for about -32, since halving takes off 12.
    /// </summary>
    static Wave Balance(Wave wave, double loudness) => wave.Level(-20 + 40 * Math.Log10(loudness / 100));

    static Wave Play(Tone tone, int length)
    {
        var samples = new float[length];
        tone.AddTo(samples, Rate);
        return new(Rate, samples, samples);
    }

    static Wave Play(Part part, double tempo, int length)
    {
        var (left, right) = (new float[length], new float[length]);
        var channel = part.Instrument == Instrument.Drums ? DrumChannel : 0;
        var synthesizer = new Synthesizer(font.Value, Rate);
        synthesizer.ProcessMidiMessage(channel, 0xC0, Instrument.NumberOf(part.Instrument), 0);
        var at = 0;
        // Sorts by beat, then key, then touch, so that at the same moment a key is let go (0)
        // before it is struck again. The rendering below needs times that never run backwards.
        foreach (var (beat, key, touch) in part.Notes.SelectMany(Touches).Order())
        {
            // Renders the sound up to this event before the key changes: beat 3 at tempo 120 is
            // 1.5 seconds, or sample 66150.
            var next = (int)(beat * 60 / tempo * Rate);
            synthesizer.Render(left.AsSpan(at..next), right.AsSpan(at..next));
            at = next;
            synthesizer.NoteOn(channel, key, touch);
        }
        synthesizer.Render(left.AsSpan(at), right.AsSpan(at));
        return new(Rate, left, right);
    }

    /// <summary>When which key goes down; a touch of 0 lets it go.</summary>
    static IEnumerable<(double Beat, int Key, int Touch)> Touches(Note note) =>
    [
        (note.Start, note.Key, (int)(Touch * Stress(note.Start))),
        (note.Start + 0.96 * note.Length, note.Key, 0)
    ];

    /// <summary>Players lean on the beat.</summary>
    static double Stress(double beat) => beat % 2 == 0 ? 1.2 : beat % 1 == 0 ? 1.1 : 1;
}
