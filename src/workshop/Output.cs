using SkiaSharp;

namespace Workshop;

/// <summary>Where one job lays down what it makes.</summary>
/// <param name="folder">What all paths begin with.</param>
/// <param name="claim">Hears each path first, and may refuse it.</param>
public sealed class Output(string folder, Action<string>? claim = null)
{
    readonly List<string> files = [];
    readonly List<Picture> pictures = [];

    public IReadOnlyList<string> Files => files;
    public IReadOnlyList<Picture> Pictures => pictures;

    /// <summary>A licence that travels with the bundle.</summary>
    public string? Notice { get; set; }

    /// <summary>Says where to write the file of this path; its folder is there.</summary>
    public string Place(string path)
    {
        claim?.Invoke(path);
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        files.Add(path);
        return file;
    }

    public void Write(string path, string text) => File.WriteAllText(Place(path), text);

    public void Copy(string from, string path) => File.Copy(from, Place(path), overwrite: true);

    /// <summary>Lays down what was made before, in another folder.</summary>
    public void Repeat(Ledger.Entry made, string from)
    {
        foreach (var path in made.Files)
            Copy(Path.Combine(from, path), path);
        pictures.AddRange(made.Pictures);
        Notice = made.Notice;
    }

    public void Draw(Picture picture, SKBitmap pixels)
    {
        using var stream = File.Create(Place($"pictures/{picture.Path}.png"));
        pixels.Encode(stream, SKEncodedImageFormat.Png, 100);
        pictures.Add(picture);
    }
}
