using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text;
using SkiaSharp;

namespace Stage;

/// <summary>Everything that is looked up by name: scenes, templates, pictures, sounds, texts.</summary>
public sealed class Library : IDisposable
{
    private readonly ConcurrentDictionary<string, Art> arts = [];
    private readonly Dictionary<string, SceneObject> templates = [];
    private readonly Dictionary<string, object> shared = [];
    private readonly HashSet<string> open = [];
    private readonly Dictionary<string, Figure> figures = [];
    private readonly ConcurrentDictionary<string, bool> missed = [];
    private readonly bool development;
    private readonly Clips clips;
    private Fonts? fonts;

    // replaced as a whole, because others read it in the background
    private Shelf[] shelves = [];

    internal Library(IEnumerable<Shelf> shelves, IEnumerable<Assembly> components, bool development)
    {
        this.development = development;
        clips = new Clips(this, development);
        Types = new ComponentTypes(components);
        foreach (var shelf in shelves)
            Add(shelf);
    }

    /// <summary>Hears of everything that is missing or broken, once each.</summary>
    public Action<string> OnMiss { get; set; } = static message => Log.Warning(message);

    internal ComponentTypes Types { get; }

    internal Fonts Fonts => fonts ??= new Fonts(this);

    /// <summary>Device pixels of a logical unit; pictures are read that sharp.</summary>
    public float Sharpness { get; internal set; } = 1;

    /// <summary>Pixels are read before they are drawn. That is wasted where hardly a frame is drawn, as in a test.</summary>
    public bool ReadsAhead { get; set; } = true;

    /// <summary>A picture that is being read more or less sharp is waited for, not drawn as it was.</summary>
    internal bool WaitsForPixels { get; set; }

    /// <summary>Makes a bundle's content known; what earlier bundles hold stays first.</summary>
    public void Add(Shelf shelf)
    {
        shelves = [.. shelves, shelf];
        foreach (var line in Encoding.UTF8.GetString(shelf.Read("pictures.tsv") ?? []).Split('\n', StringSplitOptions.RemoveEmptyEntries))
            AddPicture(shelf, line.TrimEnd('\r').Split('\t'));
    }

    /// <summary>Closes a bundle and forgets what came from it; pictures that are in use stay.</summary>
    public void Remove(Shelf shelf)
    {
        shelves = [.. shelves.Where(each => each != shelf)];
        foreach (var art in arts.Values.Where(art => art.Shelf == shelf).ToList())
        {
            arts.TryRemove(art.Name, out _);
            art.LeaveLibrary();
        }
        foreach (var path in shelf.Paths)
            if (Path.ChangeExtension(path, null).Split('/', 2) is [var kind, var name])
                Forget(kind, name);
        shelf.Dispose();
    }

    public byte[]? Read(string path)
    {
        foreach (var shelf in shelves)
            if (shelf.Read(path) is { } bytes)
                return bytes;
        return null;
    }

    /// <inheritdoc cref="Shelf.Map"/>
    internal SKData? Map(string path) => shelves.Select(shelf => shelf.Map(path)).FirstOrDefault(data => data != null);

    /// <summary>A text file of "texts/", or null.</summary>
    public string? Text(string path) => Read("texts/" + path) is { } bytes ? Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : null;

    /// <summary>The picture of a name; a stand-in when there is none.</summary>
    public Art Art(string name)
    {
        if (arts.TryGetValue(name, out var art))
            return art;
        Miss("pictures", name, $"is not there; perhaps {Names.OneOf(arts.Values.Where(known => known.Shelf != null).Select(known => known.Name), name)}");
        return arts[name] = new Art(name, new(64), static () => null);
    }

    /// <summary>The figure of a puppet file; null when there is none.</summary>
    internal Figure? Figure(string name)
    {
        if (figures.TryGetValue(name, out var figure))
            return figure;
        if (Read($"puppets/{name}.xml") is { } text)
            return figures[name] = FigureReader.Read(this, name, text);
        Miss("puppets", name, $"is not there; perhaps {Names.OneOf(List("puppets/", ".xml"), name)}");
        return null;
    }

    public bool HasArt(string name) => arts.ContainsKey(name);

    /// <summary>The sound of a name; a stand-in when there is none, or when it is broken.</summary>
    public Clip Clip(string name) => clips.Get(name);

    /// <summary>The sound in the bytes of a file, wherever they come from; a stand-in when they are broken.</summary>
    public Clip Clip(string name, byte[] file) => clips.Read(name, file);

    public bool HasClip(string name) => clips.Has(name);

    public bool HasScene(string name) => Read($"scenes/{name}.xml") != null;

    /// <summary>The stored object of a name, to be written to or copied; it stands in no scene.</summary>
    public SceneObject Template(string name) => FindTemplate(name)
        ?? throw new FileNotFoundException($"there is no template '{name}'; perhaps {Names.OneOf(List("templates/", ".xml"), name)}");

    public SceneObject? FindTemplate(string name)
    {
        if (templates.TryGetValue(name, out var template))
            return template;
        var file = $"templates/{name}.xml";
        if (Read(file) is not { } text)
            return null;
        if (!open.Add(name))
            throw new FormatException($"the template '{name}' would stand in itself");
        try
        {
            return templates[name] = SceneReader.ReadTemplate(this, file, text);
        }
        finally
        {
            open.Remove(name);
        }
    }

    /// <summary>
    /// A routine that reads a big template before it is needed: its pictures in the background, the templates in it one a frame.
    /// </summary>
    public IEnumerator<Wait> ReadAhead(string template)
    {
        Engine.Current.Background(async () =>
        {
            await Prepare($"templates/{template}.xml", static _ => { });
            return template;
        }, static _ => { });
        foreach (var part in PartsOf(template).Distinct().Where(part => !templates.ContainsKey(part)))
        {
            yield return Wait.Frame;
            Template(part);
        }
    }

    /// <summary>The one record of a file of "texts/shared/": the same for all who ask.</summary>
    internal object Shared(string name)
    {
        if (shared.TryGetValue(name, out var record))
            return record;
        var file = new XmlFile($"texts/shared/{name}.xml", Read($"texts/shared/{name}.xml")
            ?? throw new FileNotFoundException($"there is no shared file '{name}'; perhaps {Names.OneOf(List("texts/shared/", ".xml"), name)}"));
        var fields = new FieldReader(file, static (_, _) => throw new FormatException("a shared file cannot refer to objects"));
        return shared[name] = fields.ReadNamed(file.Root, typeof(object), new SceneObject(name));
    }

    internal object? FindShared(string name)
    {
        if (shared.ContainsKey(name) || Read($"texts/shared/{name}.xml") != null)
            return Shared(name);
        Miss("shared", name, "is not there");
        return null;
    }

    /// <summary>The names of a kind of file in all bundles.</summary>
    public IEnumerable<string> List(string folder, string ending) => shelves.SelectMany(shelf => shelf.Paths)
        .Where(path => path.StartsWith(folder, StringComparison.Ordinal) && path.EndsWith(ending, StringComparison.Ordinal))
        .Select(path => path[folder.Length..^ending.Length]).Distinct();

    public void Dispose()
    {
        ForgetUnused(long.MaxValue);
        foreach (var shelf in shelves)
            shelf.Dispose();
    }

    internal List<SceneObject> ReadScene(string name)
    {
        var file = $"scenes/{name}.xml";
        return SceneReader.ReadScene(this, file, Read(file) ?? throw NoScene(name));
    }

    internal FileNotFoundException NoScene(string name) =>
        new($"there is no scene '{name}'; perhaps {Names.OneOf(List("scenes/", ".xml"), name)}");

    /// <summary>Reads in the background the pictures that a file names, and says how far it is.</summary>
    internal Task Prepare(string file, Action<float> progress) => Task.Run(async () =>
    {
        var wanted = new HashSet<Art>();
        Gather(file, wanted, []);
        var ready = 0;
        foreach (var reading in wanted.Select(art => art.Expect(this)).ToArray())
        {
            await reading;
            progress((float)++ready / wanted.Count);
        }
    });

    /// <summary>The templates that one is made of, the innermost first and itself last.</summary>
    private IEnumerable<string> PartsOf(string template) =>
        new XmlFile($"templates/{template}.xml", Read($"templates/{template}.xml")!).Root.DescendantsAndSelf("Use")
            .Select(static use => use.Attribute("template")!.Value).Distinct().SelectMany(PartsOf).Append(template);

    /// <summary>Finds the pictures that a file names: its own, those of its templates and those of its puppets.</summary>
    private void Gather(string file, HashSet<Art> found, HashSet<string> seen)
    {
        if (!seen.Add(file) || Read(file) is not { } text)
            return;
        if (file.StartsWith("puppets/", StringComparison.Ordinal) && Path.ChangeExtension(file, null) + "/" is var parts)
            found.UnionWith(arts.Values.Where(part => part.Name.StartsWith(parts, StringComparison.Ordinal)));
        foreach (var name in Encoding.UTF8.GetString(text).Split('"').Where((_, i) => i % 2 == 1).Distinct())
        {
            if (arts.TryGetValue(name, out var art))
                found.Add(art);
            Gather($"templates/{name}.xml", found, seen);
            Gather($"puppets/{name}.xml", found, seen);
        }
    }

    /// <summary>Gives back the memory of pictures that nobody has asked for since a frame.</summary>
    internal void ForgetUnused(long since)
    {
        foreach (var art in arts.Values)
            if (art.LastWanted < since)
                art.Forget();
    }

    internal HashSet<Art> PicturesInMemory() => [.. arts.Values.Where(static art => art.IsInMemory)];

    internal void ForgetAllBut(HashSet<Art> kept)
    {
        foreach (var art in arts.Values.Except(kept))
            art.Forget();
    }

    /// <summary>Reports something missing or broken, once.</summary>
    internal void Miss(string kind, string name, string message)
    {
        if (missed.TryAdd($"{kind}/{name}", true))
            OnMiss($"{kind}/{name} {message}");
    }

    private void Forget(string kind, string name)
    {
        switch (kind)
        {
            case "templates": templates.Remove(name); break;
            case "texts" when name.Split('/', 2) is ["shared", var record]: shared.Remove(record); break;
            case "puppets": figures.Remove(name); break;
            case "sounds": clips.Forget(name); break;
        }
    }

    private void AddPicture(Shelf shelf, string[] cells)
    {
        if (arts.TryGetValue(cells[0], out var known) && known.Shelf != null)
            return;
        float Cell(int i) => float.Parse(cells[i], CultureInfo.InvariantCulture);
        var borders = new SKRectI((int)Cell(3), (int)Cell(4), (int)Cell(5), (int)Cell(6));
        arts[cells[0]] = new Art(cells[0], new(Cell(1), Cell(2)), () => shelf.Read($"pictures/{cells[0]}.png"), Cell(7), borders) { Shelf = shelf };
    }

    /// <summary>What is drawn for a picture that is missing or broken: a loud pattern while developing, nothing at all for children.</summary>
    internal SKImage? StandIn()
    {
        if (!development)
            return null;
        using var surface = SKSurface.Create(new SKImageInfo(64, 64));
        using var pen = new SKPaint { Color = SKColors.Black };
        surface.Canvas.Clear(SKColors.Magenta);
        surface.Canvas.DrawRect(0, 0, 32, 32, pen);
        surface.Canvas.DrawRect(32, 32, 32, 32, pen);
        return surface.Snapshot();
    }
}
