using System.Text;

namespace Workshop;

/// <summary>How words are said that the speaking program gets wrong: a row each, `重新 chong2 xin1`.</summary>
public sealed class Readings
{
    readonly Dictionary<string, string> sounds = [];
    readonly int longest;

    public Readings(string text)
    {
        foreach (var row in text.Split('\n').Select(row => row.Split('#')[0].Trim()).Where(row => row != ""))
        {
            var parts = row.Split(' ', 2);
            if (parts.Length < 2)
                throw new ContentError($"{row}: its reading is missing");
            sounds[parts[0]] = parts[1];
        }
        longest = sounds.Keys.Select(word => word.Length).DefaultIfEmpty().Max();
    }

    /// <summary>Replaces the words of the list, the longest first, by their syllables.</summary>
    public string Spell(string words)
    {
        var spelled = new StringBuilder();
        for (var at = 0; at < words.Length;)
        {
            var length = Math.Min(longest, words.Length - at);
            while (length > 0 && !sounds.ContainsKey(words.Substring(at, length)))
                length--;
            if (length == 0 && char.IsAscii(words[at]))
                throw new ContentError($"{words}: write {words[at]} in Chinese characters, or say in voices/readings.txt how it sounds");
            spelled.Append(length == 0 ? words[at] : $" {sounds[words.Substring(at, length)]} ");
            at += Math.Max(length, 1);
        }
        return spelled.ToString();
    }
}
