using System.Buffers.Binary;
using System.Text;
using Stage;

namespace Workshop;

/// <summary>A recorded line. Those of the workshop tell in their tags what is said and by whom; a person's recording need not.</summary>
public sealed class Recording(Source source)
{
    readonly byte[] sound = File.ReadAllBytes(source.File);

    Dictionary<string, string> Tags => field ??= ReadTags(sound);

    /// <summary>Whether it is the line as it is written now. Without a title it always is.</summary>
    public bool Fits(Line line) => !Tags.TryGetValue("title", out var words)
        || (words == line.Words && Tags.GetValueOrDefault("artist") == line.Speaker && !(Clip.Decode(source.Name, sound)?.Length > line.Longest));

    /// <summary>Whether it is slow if the line is.</summary>
    public bool HasPaceOf(Line line) => !Tags.ContainsKey("title") || Tags.ContainsKey(Ogg.Slow) == line.IsSlow;

    /// <summary>The tags of an Ogg Vorbis file, from its first pages: opening a decoder takes milliseconds.</summary>
    static Dictionary<string, string> ReadTags(ReadOnlySpan<byte> sound)
    {
        var tags = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        var head = "\u0003vorbis"u8;
        if (sound.IndexOf(head) is var start && start < 0)
            return tags;
        var rest = sound[(start + head.Length)..];
        if (!TryTake(ref rest, out _) || !BinaryPrimitives.TryReadInt32LittleEndian(rest, out var count))
            return tags;
        rest = rest[4..];
        while (count-- > 0 && TryTake(ref rest, out var tag))
            if (tag.Split('=', 2) is [var name, var value])
                tags[name] = value;
        return tags;
    }

    static bool TryTake(ref ReadOnlySpan<byte> rest, out string text)
    {
        text = "";
        if (!BinaryPrimitives.TryReadInt32LittleEndian(rest, out var length) || length < 0 || length > rest.Length - 4)
            return false;
        text = Encoding.UTF8.GetString(rest.Slice(4, length));
        rest = rest[(4 + length)..];
        return true;
    }
}
