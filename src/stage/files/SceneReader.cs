using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Stage;

/// <summary>Builds the tree that a scene or template file describes: first all objects, then their fields.</summary>
internal sealed class SceneReader
{
    private static readonly string[] ObjectAttributes =
        ["name", "at", "size", "turn", "scale", "anchor", "pivot", "visible", "tag", "layer", "order"];

    private readonly Library library;
    private readonly string file;
    private readonly List<SceneObject> roots = [];
    private readonly List<(XElement Source, SceneObject Target, Component? Component)> unset = [];
    private readonly bool rootIsObject;

    private SceneReader(Library library, string file, bool rootIsObject)
    {
        this.library = library;
        this.file = file;
        this.rootIsObject = rootIsObject;
    }

    /// <summary>The root objects of a scene file.</summary>
    public static List<SceneObject> ReadScene(Library library, string file, byte[] text)
    {
        var reader = new SceneReader(library, file, rootIsObject: false);
        var scene = reader.Parse(text);
        if (scene.Name.LocalName != "Scene")
            throw reader.Wrong(scene, $"a scene file begins with <Scene>, not <{scene.Name.LocalName}>");
        foreach (var element in scene.Elements())
            reader.roots.Add(reader.Build(element));
        reader.SetFields();
        return reader.roots;
    }

    /// <summary>The one object of a template file.</summary>
    public static SceneObject ReadTemplate(Library library, string file, byte[] text)
    {
        var reader = new SceneReader(library, file, rootIsObject: true);
        reader.roots.Add(reader.Build(reader.Parse(text)));
        reader.SetFields();
        return reader.roots[0];
    }

    private XElement Parse(byte[] text)
    {
        try
        {
            return XDocument.Load(new MemoryStream(text), LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException error)
        {
            throw new SceneFileException(file, new Place(error), error.Message);
        }
    }

    private SceneObject Build(XElement element)
    {
        var kind = element.Name.LocalName;
        var target = kind == "Use" ? CopyTemplate(element) : new SceneObject((string?)element.Attribute("name") ?? kind);
        Component? main = null;
        if (kind is not ("Object" or "Use"))
            target.Add(main = Make(element));
        unset.Add((element, target, main));
        foreach (var child in element.Elements())
            BuildPart(child, target);
        return target;
    }

    private void BuildPart(XElement element, SceneObject target)
    {
        switch (element.Name.LocalName)
        {
            case "Set":
                break;
            case "With":
                foreach (var each in element.Elements())
                {
                    var component = Make(each);
                    target.Add(component);
                    unset.Add((each, target, component));
                }
                break;
            case "Change":
                var path = Need(element, "path");
                var changed = target.Find(path) ?? throw Wrong(element, $"'{target.Name}' has nothing at '{path}'");
                unset.Add((element, changed, null));
                foreach (var child in element.Elements())
                    BuildPart(child, changed);
                break;
            default:
                target.AddChild(Build(element));
                break;
        }
    }

    private SceneObject CopyTemplate(XElement element)
    {
        var name = Need(element, "template");
        try
        {
            var copy = Copier.Copy(library.Template(name));
            copy.Name = (string?)element.Attribute("name") ?? name[(name.LastIndexOf('/') + 1)..];
            return copy;
        }
        catch (FileNotFoundException error)
        {
            throw Wrong(element, error.Message);
        }
    }

    private Component Make(XElement element)
    {
        var name = element.Name.LocalName;
        var type = library.Types.Find(name)
            ?? throw Wrong(element, $"there is no component '{name}'; perhaps {library.Types.Suggest(name)}");
        return (Component)Activator.CreateInstance(type)!;
    }

    private void SetFields()
    {
        foreach (var (source, target, component) in unset)
        {
            foreach (var attribute in source.Attributes())
                Explain(attribute, () => SetAttribute(source, attribute, target, component));
            foreach (var set in source.Elements("Set"))
                Explain(set, () => SetList(set, target, component));
        }
        foreach (var (source, _, component) in unset)
            if (component != null && Array.Find(Member.Of(component.GetType()), m => m.Required && m.Get(component) == null) is { } missing)
                throw Wrong(source, $"{component.GetType().Name} needs '{missing.Name}'");
    }

    private void SetAttribute(XElement source, XAttribute attribute, SceneObject target, Component? component)
    {
        var name = attribute.Name.LocalName;
        var value = attribute.Value;
        var inWith = source.Parent?.Name.LocalName == "With";
        if (name is "template" or "path" && source.Name.LocalName is "Use" or "Change")
            return;
        if (inWith || !SetPlace(target, name, value))
            SetMember(target, component, name, (owner, member) => Read(value, member, target, owner));
    }

    private static bool SetPlace(SceneObject target, string name, string value)
    {
        switch (name)
        {
            case "name":
                target.Name = value;
                break;
            case "at":
                var parts = value.Split(',');
                target.At = parts.Length == 3 ? new(Values.Number(parts[0]), Values.Number(parts[1])) : Values.Pair(value);
                if (parts.Length == 3)
                    target.Depth = Values.Number(parts[2]);
                break;
            case "size":
                target.Size = Values.Pair(value);
                break;
            case "turn":
                target.Turn = Values.Number(value);
                break;
            case "scale":
                target.Scale = Values.Pair(value);
                break;
            case "anchor":
                (target.AnchorMin, target.AnchorMax) = Anchors(value);
                break;
            case "pivot":
                target.Pivot = Values.Pair(value);
                break;
            case "visible":
                target.Visible = (bool)Values.Read(value, typeof(bool));
                break;
            case "tag":
                target.Tag = value;
                break;
            case "layer":
                target.Layer = value;
                break;
            case "order":
                target.Order = (int)Values.Read(value, typeof(int));
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>A corner ("top-left"), "stretch", a side with "-stretch", or two points "0,0 1,0.5".</summary>
    private static (Vector2 Min, Vector2 Max) Anchors(string text)
    {
        if (text == "stretch")
            return (Vector2.Zero, Vector2.One);
        if (text.EndsWith("-stretch", StringComparison.Ordinal))
        {
            var side = Values.Pair(text[..^"-stretch".Length]);
            return side.X == 0.5f ? (side with { X = 0 }, side with { X = 1 }) : (side with { Y = 0 }, side with { Y = 1 });
        }
        var points = text.Split(' ');
        var first = Values.Pair(points[0]);
        return (first, points.Length == 2 ? Values.Pair(points[1]) : first);
    }

    private void SetList(XElement set, SceneObject target, Component? component) =>
        SetMember(target, component, Need(set, "field"), (_, member) =>
        {
            var element = Values.ListElement(member.Type) ?? throw new FormatException($"'{member.Name}' is not a list");
            return Values.MakeList(member.Type, element, [.. set.Elements("Item").Select(item => ReadItem(item, element, target))]);
        });

    private object? ReadItem(XElement item, Type type, SceneObject target)
    {
        if (item.Attribute("value") is { } simple && Member.Find(type, "value") == null)
            return Read(simple.Value, type, target);
        var record = Activator.CreateInstance(type)!;
        foreach (var attribute in item.Attributes())
            Explain(attribute, () =>
            {
                var member = Find(type, attribute.Name.LocalName);
                member.Set(record, Read(attribute.Value, member, target, record));
            });
        foreach (var set in item.Elements("Set"))
            Explain(set, () =>
            {
                var member = Find(type, Need(set, "field"));
                var element = Values.ListElement(member.Type) ?? throw new FormatException($"'{member.Name}' is not a list");
                member.Set(record, Values.MakeList(member.Type, element, [.. set.Elements("Item").Select(each => ReadItem(each, element, target))]));
            });
        return record;
    }

    /// <summary>Sets a field of the element's own component, or of any component when the name says which ("Class.field") or there is no own one.</summary>
    private static void SetMember(SceneObject target, Component? component, string name, Func<object, Member, object?> read)
    {
        var dot = name.IndexOf('.');
        var owners = dot < 0 && component != null ? [component]
            : target.Components.Where(each => dot < 0 || each.GetType().Name == name[..dot]).ToArray();
        var field = name[(dot + 1)..];
        foreach (var owner in owners)
            if (Member.Find(owner.GetType(), field) is { } member)
            {
                if (read(owner, member) is { } value)
                    member.Set(owner, value);
                return;
            }
        var known = owners.SelectMany(owner => Member.Of(owner.GetType())).Select(member => member.Name).Concat(ObjectAttributes);
        throw new FormatException($"{(component?.GetType().Name ?? $"'{target.Name}'")} has no '{name}'; perhaps {Names.OneOf(known, field)}");
    }

    private static Member Find(Type type, string name) => Member.Find(type, name)
        ?? throw new FormatException($"{type.Name} has no '{name}'; perhaps {Names.OneOf(Member.Of(type).Select(member => member.Name), name)}");

    private object? Read(string text, Member member, SceneObject from, object owner)
    {
        if (!typeof(SignalBase).IsAssignableFrom(member.Type))
            return Read(text, member.Type, from);
        ((SignalBase)member.Get(owner)!).Bound.Add(ReadBinding(text, from));
        return null;
    }

    private object? Read(string text, Type type, SceneObject from)
    {
        if (type != typeof(SceneObject) && !typeof(Component).IsAssignableFrom(type) && !type.IsInterface)
            return Values.Read(text, type);
        var target = Refer(text, from);
        if (type == typeof(SceneObject))
            return target;
        return target.Components.FirstOrDefault(type.IsInstanceOfType) ?? throw new FormatException($"'{target}' has no {type.Name}");
    }

    /// <summary>"@path:Operation" or "@path:Operation(argument)".</summary>
    private SignalBase.Binding ReadBinding(string text, SceneObject from)
    {
        var colon = text.LastIndexOf(':');
        if (colon < 0)
            throw new FormatException($"'{text}' is not of the form @path:Operation(argument)");
        var target = Refer(text[..colon], from);
        var operation = text[(colon + 1)..];
        string? argument = null;
        if (operation.EndsWith(')'))
        {
            var bracket = operation.IndexOf('(');
            argument = operation[(bracket + 1)..^1];
            operation = operation[..bracket];
        }
        if (SignalBase.FindOperation(target, operation, out _) == null)
        {
            var known = target.Components.SelectMany(each => each.GetType().GetMethods()).Select(method => method.Name).Distinct();
            throw new FormatException($"'{target}' has no operation '{operation}'; perhaps {Names.OneOf(known, operation)}");
        }
        return new(target, operation, argument == "" ? null : argument);
    }

    /// <summary>"@path" starts at the object, "@/path" at the file's root, "@" is the object itself.</summary>
    private SceneObject Refer(string text, SceneObject from)
    {
        if (!text.StartsWith('@'))
            throw new FormatException($"'{text}' is not a reference; those begin with @");
        if (text == "@")
            return from;
        if (!text.StartsWith("@/", StringComparison.Ordinal))
            return Below(from, text[1..]);
        var path = text[2..];
        if (rootIsObject)
            return path == "" ? roots[0] : Below(roots[0], path);
        var cut = path.IndexOf('/');
        var root = roots.Find(each => each.Name == (cut < 0 ? path : path[..cut]))
            ?? throw new FormatException($"the scene has no '{path}'; perhaps {Names.OneOf(roots.Select(each => each.Name), path)}");
        return cut < 0 ? root : Below(root, path[(cut + 1)..]);
    }

    private static SceneObject Below(SceneObject start, string path)
    {
        while (path.StartsWith("..", StringComparison.Ordinal))
        {
            start = start.Parent ?? throw new FormatException($"nothing stands above '{start}'");
            path = path.Length > 2 ? path[3..] : "";
        }
        return path == "" ? start : start.Find(path)
            ?? throw new FormatException($"'{start}' has nothing at '{path}'; perhaps {Names.OneOf(start.Tree().Select(each => each.Name), path)}");
    }

    private void Explain(XObject place, Action action)
    {
        try
        {
            action();
        }
        catch (Exception error) when (error is FormatException or ArgumentException or FileNotFoundException)
        {
            throw Wrong(place, error.Message);
        }
    }

    private string Need(XElement element, string attribute) =>
        (string?)element.Attribute(attribute) ?? throw Wrong(element, $"<{element.Name.LocalName}> needs '{attribute}'");

    private SceneFileException Wrong(XObject place, string message) => new(file, place, message);

    private sealed class Place(XmlException error) : IXmlLineInfo
    {
        public int LineNumber => error.LineNumber;
        public int LinePosition => error.LinePosition;

        public bool HasLineInfo() => true;
    }
}
