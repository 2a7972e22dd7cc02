/*
 * Turns the XML of a scene or template file into a tree of objects, with one reader for each file.
 * ReadScene and ReadTemplate make the reader and hand its elements to Read, which works in three
 * passes. Build and BuildPart go down the elements, make objects and components, and note them in
 * unset together with their source; SetFields then works through those notes; last comes a search
 * for required fields still missing. The order matters, because a field may name by path an object
 * that stands further down in the file.
 */
using System.Xml.Linq;

namespace Stage;

/// <summary>Builds the tree that a scene or template file describes: first all objects, then their fields.</summary>
internal sealed class SceneReader
{
    private readonly Library library;
    private readonly XmlFile file;
    private readonly FieldReader fields;
    private readonly List<SceneObject> roots = [];
    /// <summary>
    /// Filled in the first pass, outer elements before inner ones, and only read afterwards.
    /// Component is null for Object, Use and Change, which make none of their own, so their fields
    /// are looked for in the components that Target has.
    /// </summary>
    private readonly List<(XElement Source, SceneObject Target, Component? Component)> unset = [];
    private readonly bool rootIsObject;

    private SceneReader(Library library, string name, byte[] text, bool rootIsObject)
    {
        this.library = library;
        this.rootIsObject = rootIsObject;
        file = new XmlFile(name, text);
        // Refer is only handed over here. It needs all roots, and fields are not set before these
        // are built.
        fields = new FieldReader(file, Refer);
    }

    /// <summary>The root objects of a scene file.</summary>
    public static List<SceneObject> ReadScene(Library library, string file, byte[] text)
    {
        var reader = new SceneReader(library, file, text, rootIsObject: false);
        var scene = reader.file.Root;
        if (scene.Name.LocalName != "Scene")
            throw reader.file.Wrong(scene, $"a scene file begins with <Scene>, not <{scene.Name.LocalName}>");
        if (scene.Attributes().FirstOrDefault(attribute => attribute.Name.LocalName != "name") is { } strange)
            throw reader.file.Wrong(strange, $"<Scene> has no '{strange.Name.LocalName}'; it has a name alone");
        reader.Read(scene.Elements());
        return reader.roots;
    }

    /// <summary>The one object of a template file.</summary>
    public static SceneObject ReadTemplate(Library library, string file, byte[] text)
    {
        var reader = new SceneReader(library, file, text, rootIsObject: true);
        reader.Read([reader.file.Root]);
        return reader.roots[0];
    }

    private void Read(IEnumerable<XElement> elements)
    {
        foreach (var element in elements)
            roots.Add(Build(element));
        foreach (var (source, target, component) in unset)
            SetFields(source, target, component);
        // This waits until all fields are set, because a Change further down can still fill a
        // field of a component made earlier.
        foreach (var (source, _, component) in unset)
            if (component != null && Member.Missing(component) is { } missing)
                throw file.Wrong(source, $"{component.GetType().Name} needs '{missing.Name}'");
    }

    private SceneObject Build(XElement element)
    {
        var kind = element.Name.LocalName;
        // A Label element without a name makes an object called "Label"; a Use gets its name in
        // CopyTemplate.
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
            // SetFields reads these later from the parent element. Without this case, "Set" would
            // be taken for the name of a component.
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
                // The path is looked up at once, among what is built so far: parts of a copied
                // template and siblings that stand before this element, but not those after it.
                var path = file.Need(element, "path");
                var changed = target.Find(path) ?? throw file.Wrong(element, Nothing(target, path));
                // paths in fields mean the new name, wherever they stand
                changed.Name = (string?)element.Attribute("name") ?? changed.Name;
                unset.Add((element, changed, null));
                foreach (var child in element.Elements())
                    BuildPart(child, changed);
                break;
            default:
                target.AddChild(Build(element));
                break;
        }
    }

    /// <summary>
    /// A name left out becomes the last part of the template's path: "ui/Button" gives "Button",
    /// and "Button" stays whole, as LastIndexOf then gives -1. A mistake inside the template's own
    /// file arrives as a SceneFileException, which Explain lets through, so it keeps the place in
    /// that file.
    /// </summary>
    private SceneObject CopyTemplate(XElement element)
    {
        SceneObject copy = null!;
        file.Explain(element, () =>
        {
            var name = file.Need(element, "template");
            copy = Copier.Copy(library.Template(name));
            copy.Name = (string?)element.Attribute("name") ?? name[(name.LastIndexOf('/') + 1)..];
        });
        return copy;
    }

    private Component Make(XElement element)
    {
        var name = element.Name.LocalName;
        return library.Types.MakeComponent(name)
            ?? throw file.Wrong(element, $"there is no component '{name}'; perhaps {library.Types.SuggestComponent(name)}");
    }

    private void SetFields(XElement source, SceneObject target, Component? component)
    {
        foreach (var attribute in source.Attributes())
            file.Explain(attribute, () => SetAttribute(source, attribute.Name.LocalName, attribute.Value, target, component));
        foreach (var set in source.Elements("Set"))
            file.Explain(set, () =>
            {
                var (owner, member) = Find(target, component, file.Need(set, "field"));
                fields.SetList(owner, member, set, target);
            });
    }

    private void SetAttribute(XElement source, string name, string value, SceneObject target, Component? component)
    {
        // Both were used up while the tree was built and are no fields.
        if (name == "template" && source.Name.LocalName == "Use" || name == "path" && source.Name.LocalName == "Change")
            return;
        // An element inside With only adds a component to an object that is already there, so its
        // attributes are not tried as the object's placement. Elsewhere placement comes before
        // fields of the same name.
        if (source.Parent?.Name.LocalName != "With" && PlaceAttributes.Set(target, name, value))
            return;
        var (owner, member) = Find(target, component, name);
        fields.Set(owner, member, value, target);
    }

    /// <summary>A field of the element's own component, or of any component when the name says which ("Class.field") or there is no own one.</summary>
    private static (object Owner, Member Member) Find(SceneObject target, Component? component, string name)
    {
        // The case of the first letter tells what stands before the dot. "fill.start" finds the
        // field "fill" and reaches for "start" inside it; "Label.text" looks for "text" in the
        // components of class Label. Without a dot, the element's own component is the only one
        // asked; if there is none, the first component with such a field wins.
        var dot = name.IndexOf('.');
        if (dot > 0 && char.IsLower(name[0]))
        {
            var (holder, outer) = Find(target, component, name[..dot]);
            return FieldReader.Reach(FieldReader.Inside(holder, outer), name[(dot + 1)..]);
        }
        var owners = dot < 0 && component != null ? [component]
            : target.Components.Where(each => dot < 0 || each.GetType().Name == name[..dot]).ToArray();
        var field = name[(dot + 1)..];
        foreach (var owner in owners)
            if (Member.Find(owner.GetType(), field) is { } member)
                return (owner, member);
        var known = owners.SelectMany(owner => Member.Of(owner.GetType())).Select(member => member.Name).Concat(PlaceAttributes.Names);
        throw new FormatException($"{component?.GetType().Name ?? $"'{target.Name}'"} has no '{name}'; perhaps {Names.OneOf(known, field)}");
    }

    /// <summary>"path" starts at the object, "/path" at the file's root.</summary>
    private SceneObject Refer(string text, SceneObject from)
    {
        if (!text.StartsWith('/'))
            return Below(from, text);
        var path = text[1..];
        // A template's path leaves out the root's name, as there is just one root: "/Arm/Hand" is
        // looked up as "Arm/Hand" below it. In a scene the first part picks the root, so
        // "/Menu/Play" means "Play" below "Menu", and "/Menu" the root itself. Of two roots with
        // one name, the first is taken.
        if (rootIsObject)
            return Below(roots[0], path);
        var cut = path.IndexOf('/');
        var root = roots.Find(each => each.Name == (cut < 0 ? path : path[..cut]))
            ?? throw new FormatException($"the scene has no '{path}'; perhaps {Names.OneOf(roots.Select(each => each.Name), path)}");
        return cut < 0 ? root : Below(root, path[(cut + 1)..]);
    }

    private static SceneObject Below(SceneObject start, string path)
    {
        // Each turn climbs one parent and cuts off three characters: "../../Door" becomes
        // "../Door", then "Door". A bare ".." leaves an empty path, which means the object
        // reached.
        while (path.StartsWith("..", StringComparison.Ordinal))
        {
            start = start.Parent ?? throw new FormatException($"nothing stands above '{start}'");
            path = path.Length > 2 ? path[3..] : "";
        }
        return path == "" ? start : start.Find(path) ?? throw new FormatException(Nothing(start, path));
    }

    private static string Nothing(SceneObject start, string path) =>
        $"'{start}' has nothing at '{path}'; perhaps {Names.OneOf(start.Paths(), path)}";
}
