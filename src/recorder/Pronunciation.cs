/*
 * Turns words into the model's sounds, and sounds into the numbers it reads, with three tables
 * that are loaded when the object is built. Spell cuts the text into words from the readings,
 * joins the sounds of their syllables and counts these; Number then looks up each character of the
 * result. A gap in the readings or syllables raises a ContentError.
 */
using System.Text;
using Workshop;

namespace Recorder;

/// <summary>How words sound, as the model spells and numbers it. The tables lie in `content/voices`.</summary>
public sealed class Pronunciation(string folder)
{
    static readonly Dictionary<char, string> marks = new()
    {
        ['，'] = ", ", ['、'] = ", ", ['；'] = "; ", ['：'] = ": ", ['。'] = ". ", ['！'] = "! ", ['？'] = "? "
    };

    readonly Dictionary<string, string[]> readings = Rows(folder, "readings.txt").ToDictionary(row => row[0], row => row[1..]);
    readonly Dictionary<string, string> syllables = Rows(folder, "syllables.txt").ToDictionary(row => row[0], row => row[1]);
    readonly Dictionary<string, long> numbers = Rows(folder, "sounds.txt").ToDictionary(row => row[0], row => long.Parse(row[1]));

    /// <summary>Takes the longest words that it knows, from left to right, and asks how another sounds.</summary>
    public Phrase Spell(string words)
    {
        var sounds = new StringBuilder();
        var count = 0;
        for (var at = 0; at < words.Length;)
        {
            if (marks.TryGetValue(words[at], out var mark))
            {
                sounds.Append(mark);
                at++;
                continue;
            }
            // With both 重 and 重新 listed, 重新 wins, so a character can sound different inside a
            // longer word.
            var word = WordAt(words, at) ?? throw new ContentError(
                $"how does {words[at]} sound in “{words}”? Add its word to content/voices/readings.txt, with a syllable for each character: 重新 chong2 xin1");
            // A mark brings its own space, so one is added only between two words.
            if (at > 0 && !marks.ContainsKey(words[at - 1]))
                sounds.Append(' ');
            foreach (var syllable in readings[word])
                sounds.Append(syllables.GetValueOrDefault(syllable)
                    ?? throw new ContentError($"{word} in content/voices/readings.txt: there is no syllable {syllable}"));
            count += readings[word].Length;
            at += word.Length;
        }
        return new(sounds.ToString().TrimEnd(), count);
    }

    /// <summary>What the model reads.</summary>
    public long[] Number(string sounds) => [.. sounds.Select(sound => numbers[sound == ' ' ? "space" : $"{sound}"])];

    /// <summary>
    /// Tries the longest piece first: in a text of four characters, from at = 1, the ends are 4, 3
    /// and 2. Null means that not even the single character is listed.
    /// </summary>
    string? WordAt(string words, int at) => Enumerable.Range(at + 1, words.Length - at).Reverse()
        .Select(end => words[at..end])
        .FirstOrDefault(readings.ContainsKey);

    /// <summary>
    /// What follows a # is dropped, and rows left empty are skipped; a row with only its first
    /// entry throws.
    /// </summary>
    static IEnumerable<string[]> Rows(string folder, string table) => File.ReadLines(Path.Combine(folder, table))
        .Select(row => row.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        .Where(row => row.Length > 0)
        .Select(row => row.Length > 1 ? row : throw new ContentError($"{row[0]} in content/voices/{table}: the rest of the row is missing"));
}
