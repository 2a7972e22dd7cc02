using Stage;

namespace Workshop;

/// <summary>Lays pictures and sounds out for the picture host.</summary>
/// <remarks>The app keeps what it fetched for good, so an address names the contents too.</remarks>
sealed class Media(string bundle, string host)
{
    const string Folder = "lessons";

    readonly HashSet<string> served = [];

    public static string PictureFile(string name) => $"pictures/{name}.png";

    public static string VoiceFile(string name) => $"sounds/voice/{name}.ogg";

    /// <summary>The address of a picture on the host, empty if nobody has drawn it.</summary>
    public string Picture(string name) => Serve(PictureFile(name));

    /// <summary>The address of a picture of the course's name, empty without the font of titles.</summary>
    public string Name(Course course) => Path.Combine(bundle, "fonts", "zcool-kuaile.ttf") is var font && File.Exists(font)
        ? Serve($"name{course.Id}.png", NamePicture.Draw(course.Name, font))
        : "";

    public string Voice(string name) => Serve(VoiceFile(name));

    /// <summary>In bytes; 0 if nobody has spoken it.</summary>
    public long VoiceSize(string name) =>
        new FileInfo(Path.Combine(bundle, VoiceFile(name))) is { Exists: true } file ? file.Length : 0;

    string Serve(string path)
    {
        var file = Path.Combine(bundle, path);
        return File.Exists(file) ? Serve(path, File.ReadAllBytes(file)) : "";
    }

    string Serve(string path, byte[] contents)
    {
        var name = $"{Path.GetFileNameWithoutExtension(path)}-{Edition.Of(contents):x8}{Path.GetExtension(path)}";
        if (served.Add(name))
            Files.Put(Path.Combine(host, Folder, name), contents);
        return $"/{Folder}/{name}";
    }

    public void RemoveOthers() => Files.Keep(Path.Combine(host, Folder), served);
}
