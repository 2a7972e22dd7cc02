using System.IO.Compression;
using System.Text;
using System.Text.Json;
using Stage;

namespace Workshop;

/// <summary>A bundle that is ready to be packed.</summary>
public sealed class Parcel(string name, string kind, bool isForStart = false)
{
    /// <summary>A plain zip with nothing about itself in it.</summary>
    public const string Archive = "archive";

    /// <summary>One sound, served as the file that it is.</summary>
    public const string Sound = "sound";

    static readonly DateTimeOffset always = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);
    // fonts could be packed, but each start of the app would have to unpack them
    static readonly string[] takenAsTheyAre = [".png", ".jpg", ".ogg", ".mp3", ".ttf"];

    readonly SortedDictionary<string, byte[]> entries = new(StringComparer.Ordinal);

    public string Name => name;
    public string Kind => kind;

    /// <summary>Whether the app fetches it before the home page opens.</summary>
    public bool IsForStart => isForStart;

    public bool IsEmpty => entries.Count == 0;

    public IReadOnlyDictionary<string, byte[]> Entries => entries;

    public int Edition => kind == Sound ? Stage.Edition.Of(entries.Values.Single()) : Stage.Edition.Of(entries);

    public void Add(string path, byte[] contents) => entries.Add(path, contents);

    public void Add(string path, string text) => Add(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Says in the bundle what it is; `file` is the entry that it is there for, if there is one.</summary>
    public void Describe(string file) => Add("bundle.json", JsonSerializer.Serialize(new { name, kind, file }, Json.Plain));

    /// <summary>Packs it, if the file is not of this edition yet. Gives whether it had to.</summary>
    public bool Pack(string file)
    {
        var edition = $"{Edition}";
        if (ReadEdition(file) == edition)
            return false;
        SafeFile.Write(file, stream =>
        {
            if (kind == Sound)
            {
                stream.Write(entries.Values.Single());
                return;
            }
            using var zip = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true) { Comment = edition };
            foreach (var (path, contents) in entries)
            {
                var entry = zip.CreateEntry(path, takenAsTheyAre.Contains(Path.GetExtension(path)) || path == Padding
                    ? CompressionLevel.NoCompression
                    : CompressionLevel.Optimal);
                entry.LastWriteTime = always;
                using var inside = entry.Open();
                inside.Write(contents);
            }
        });
        return true;
    }

    /// <summary>The entry that makes a bundle as big as the app wants it.</summary>
    public const string Padding = "padding";

    string ReadEdition(string file)
    {
        if (!File.Exists(file))
            return "";
        if (kind == Sound)
            return $"{Stage.Edition.OfFile(file)}";
        try
        {
            using var zip = ZipFile.OpenRead(file);
            return zip.Comment;
        }
        catch (InvalidDataException)
        {
            return "";
        }
    }
}
