/*
 * Ties the names that tunes use to program numbers of the soundfont. Score asks whether a name
 * exists to tell the heading of a part from a row of notes, and Band sends the number to its
 * synthesizer.
 */
namespace Workshop;

/// <summary>The instruments that tunes may name, with their numbers in the soundfont.</summary>
public static class Instrument
{
    public const string Drums = "drums";

    /// <summary>
    /// Drums and piano can share 0 because Band plays drums on a channel of their own.
    /// </summary>
    static readonly Dictionary<string, int> numbers = new()
    {
        [Drums] = 0, ["piano"] = 0, ["electric-piano"] = 4, ["celesta"] = 8, ["glockenspiel"] = 9, ["music-box"] = 10, ["vibraphone"] = 11,
        ["marimba"] = 12, ["xylophone"] = 13, ["bells"] = 14, ["accordion"] = 21, ["guitar"] = 24, ["bass"] = 32, ["plucked-strings"] = 45,
        ["harp"] = 46, ["timpani"] = 47, ["strings"] = 48, ["choir"] = 52, ["trumpet"] = 56, ["brass"] = 61, ["clarinet"] = 71,
        ["flute"] = 73, ["recorder"] = 74, ["whistle"] = 78, ["ocarina"] = 79, ["soft-pad"] = 89, ["kalimba"] = 108, ["steel-drum"] = 114,
        ["woodblock"] = 115, ["big-drum"] = 116, ["birds"] = 123, ["applause"] = 126
    };

    public static bool Exists(string name) => numbers.ContainsKey(name);

    /// <summary>
    /// Throws on an unknown name, so ask Exists first.
    /// </summary>
    public static int NumberOf(string name) => numbers[name];
}
