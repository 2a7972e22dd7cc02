using System.Text;
using Stage;

namespace Zuzu;

/// <summary>A small bundle that lies in memory as a whole, so that what was taken from it outlives it.</summary>
public sealed class ContentBundle : Shelf
{
    private readonly Dictionary<string, byte[]> files;
    private bool isKnown;

    /// <summary>Takes all from a packed bundle, which is closed.</summary>
    public ContentBundle(Shelf packed)
    {
        using (packed)
        {
            (Name, Paths) = (packed.Name, packed.Paths);
            files = Paths.ToDictionary(path => path, path => packed.Read(path)!);
        }
    }

    public override string Name { get; }
    public override IReadOnlyList<string> Paths { get; }

    /// <summary>The names of its pictures, in a stable order.</summary>
    public IEnumerable<string> Pictures =>
        Paths.Where(path => path.StartsWith("pictures/", StringComparison.Ordinal)).Select(path => path["pictures/".Length..^4]);

    private static Library Library => Engine.Current.Library;

    public static ContentBundle FromFile(string file) =>
        new(PackedBundle.Open(file) ?? throw new FileNotFoundException($"there is no bundle '{Path.GetFileName(file)}'"));

    public override byte[]? Read(string path) => files.GetValueOrDefault(path);

    /// <summary>Lets all who ask the library find what it holds.</summary>
    public void LoadAllAssets()
    {
        if (!isKnown)
            Library.Add(this);
        isKnown = true;
    }

    /// <summary>A picture, sound, template or text of this bundle; null when it has none of that kind and name.</summary>
    public T? LoadAsset<T>(string name) where T : class
    {
        LoadAllAssets();
        return typeof(T) == typeof(Art) && Read($"pictures/{name}.png") != null ? Library.Art(name) as T
            : typeof(T) == typeof(SceneObject) && Read($"templates/{name}.xml") != null ? Library.Template(name) as T
            : typeof(T) == typeof(Clip) && Read($"sounds/{name}.ogg") is { } sound ? Library.Clip(name, sound) as T
            : Read($"texts/{name}") is { } text ? Encoding.UTF8.GetString(text) as T
            : null;
    }

    /// <summary>The library forgets it; what was taken from it stays good.</summary>
    public void Unload()
    {
        if (isKnown)
            Library.Remove(this);
        isKnown = false;
    }
}
