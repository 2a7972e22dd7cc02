using System.Xml.Linq;

namespace Workshop;

/// <summary>Sorts what was built into parcels, as `bundles.xml` says.</summary>
sealed class Sorter
{
    static readonly string[] lists = ["bundle.json", "pictures.tsv", "NOTICE"];

    readonly SortedDictionary<string, string> rest = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> pictures = [];

    /// <summary>Taken by a scene, and kept until the end for the others that are named with it.</summary>
    readonly HashSet<string> shared = [];
    readonly string folder;
    readonly Publisher publisher;

    public Sorter(string folder, Publisher publisher)
    {
        this.folder = folder;
        this.publisher = publisher;
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (Path.GetRelativePath(folder, file).Replace('\\', '/') is var path && !lists.Contains(path))
                rest.Add(path, file);
        if (Path.Combine(folder, "pictures.tsv") is var list && File.Exists(list))
            pictures = File.ReadLines(list).ToDictionary(line => $"pictures/{line.Split('\t')[0]}.png");
    }

    public Parcel Take(XElement rule)
    {
        var parcel = new Parcel(rule.Text("name"), rule.Text("kind"), (string?)rule.Attribute("start") == "yes");
        Fill(parcel, rule);
        if (parcel.IsEmpty)
            return parcel;
        if (parcel.Kind == "scripts")
            Sign(parcel);
        if (parcel.Kind is not (Parcel.Archive or Parcel.Sound))
            parcel.Describe("");
        if ((int?)rule.Attribute("padding") is { } size)
            parcel.Add(Parcel.Padding, new byte[size]);
        return parcel;
    }

    /// <summary>The parcel of a scene, empty if nobody has written that scene.</summary>
    public Parcel TakeScene(XElement rule, string scene, bool isForStart)
    {
        var parcel = new Parcel(scene.ToLowerInvariant(), "scene", isForStart);
        var file = $"scenes/{scene}.xml";
        if (!rest.ContainsKey(file))
            return parcel;
        Fill(parcel, rule, scene);
        parcel.Describe(file);
        return parcel;
    }

    public void Fill(Parcel parcel, XElement rule, string scene = "")
    {
        var taken = new List<string>();
        foreach (var take in rule.Elements("Take"))
        {
            var users = ((string?)take.Attribute("for"))?.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (users?.Contains(scene) == false)
                continue;
            var from = take.Text("from").Replace("{scene}", scene);
            var isFolder = from.EndsWith('/');
            foreach (var path in rest.Keys.Where(path => isFolder ? path.StartsWith(from, StringComparison.Ordinal) : path == from).ToList())
            {
                var name = take.Attribute("as") is { } start ? start.Value + path[from.Length..] : path;
                parcel.Add(parcel.Kind == Parcel.Archive ? Path.ChangeExtension(name, null) : name, Read(path));
                if (users == null)
                    rest.Remove(path);
                else
                    shared.Add(path);
                taken.Add(path);
            }
        }
        ListPictures(parcel, taken);
    }

    /// <summary>A parcel of what the folder of a rule holds; all of it stays for the other parcels too.</summary>
    public Parcel Copy(XElement rule)
    {
        var parcel = new Parcel(rule.Text("name"), "copy");
        var paths = rest.Keys.Where(path => path.StartsWith(rule.Text("from"), StringComparison.Ordinal)).ToList();
        foreach (var path in paths)
            parcel.Add(path, Read(path));
        ListPictures(parcel, paths);
        return parcel;
    }

    /// <summary>What nobody has asked for, with the lists that came with it.</summary>
    public Parcel TakeRest()
    {
        var parcel = new Parcel("base", "base");
        foreach (var path in shared)
            rest.Remove(path);
        foreach (var path in rest.Keys)
            parcel.Add(path, Read(path));
        ListPictures(parcel, rest.Keys);
        parcel.Describe("");
        if (Path.Combine(folder, "NOTICE") is var notice && File.Exists(notice))
            parcel.Add("NOTICE", File.ReadAllBytes(notice));
        return parcel;
    }

    byte[] Read(string path) =>
        path.StartsWith("tables/", StringComparison.Ordinal)
            ? Tables.Finish(path, File.ReadAllBytes(rest[path]))
            : File.ReadAllBytes(rest[path]);

    void ListPictures(Parcel parcel, IEnumerable<string> paths)
    {
        var listed = string.Concat(paths.Where(pictures.ContainsKey).Select(path => pictures[path] + "\n"));
        if (listed != "")
            parcel.Add("pictures.tsv", listed);
    }

    void Sign(Parcel parcel)
    {
        const string texts = "texts/";
        foreach (var (path, script) in parcel.Entries.ToList())
            if (path.StartsWith(texts, StringComparison.Ordinal))
                parcel.Add($"signatures/{path[texts.Length..]}", publisher.Sign(parcel.Name, path[texts.Length..], script));
    }
}
