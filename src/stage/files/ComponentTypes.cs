using System.Reflection;

namespace Stage;

/// <summary>The classes that files name: components and records by their simple name, clips of timelines also without "Clip".</summary>
internal sealed class ComponentTypes
{
    private readonly Dictionary<string, Type> components = [];
    private readonly Dictionary<string, Type> clips = [];
    private readonly Dictionary<string, Type> records = [];

    public ComponentTypes(IEnumerable<Assembly> assemblies)
    {
        foreach (var type in assemblies.Prepend(typeof(Component).Assembly).Distinct().SelectMany(assembly => assembly.GetTypes()))
        {
            if (type.IsAbstract || type.ContainsGenericParameters)
                continue;
            if (type.IsSubclassOf(typeof(Component)))
                Add(components, type.Name, type);
            else if (type.IsSubclassOf(typeof(TimelineClip)))
                Add(clips, type.Name.EndsWith("Clip", StringComparison.Ordinal) ? type.Name[..^4] : type.Name, type);
            else if (type.IsDefined(typeof(RecordAttribute), inherit: true))
                records[type.Name] = type;
        }
    }

    public Component? MakeComponent(string name) => Make(components, name) as Component;

    public TimelineClip? MakeClip(string name) => Make(clips, name) as TimelineClip;

    /// <summary>A new record of a class that is of a kind; any other name is refused.</summary>
    public object MakeRecord(string name, Type kind)
    {
        if (records.TryGetValue(name, out var type) && kind.IsAssignableFrom(type))
            return Activator.CreateInstance(type)!;
        var known = records.Values.Where(kind.IsAssignableFrom).Select(each => each.Name);
        throw new FormatException($"there is no {(kind == typeof(object) ? "record" : kind.Name)} '{name}'; perhaps {Names.OneOf(known, name)}");
    }

    public string SuggestComponent(string name) => Names.OneOf(components.Keys, name);

    public string SuggestClip(string name) => Names.OneOf(clips.Keys, name);

    /// <summary>One name means one class, or the last that was compiled would win.</summary>
    private static void Add(Dictionary<string, Type> types, string name, Type type)
    {
        if (!types.TryAdd(name, type))
            throw new InvalidDataException($"files cannot tell {types[name]} from {type}: both are their '{name}'");
    }

    private static object? Make(Dictionary<string, Type> types, string name) =>
        types.TryGetValue(name, out var type) ? Activator.CreateInstance(type) : null;
}
