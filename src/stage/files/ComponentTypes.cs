using System.Reflection;

namespace Stage;

/// <summary>The component classes that scene files name by their simple name.</summary>
internal sealed class ComponentTypes
{
    private readonly Dictionary<string, Type> types = [];

    public ComponentTypes(IEnumerable<Assembly> assemblies)
    {
        foreach (var type in assemblies.Prepend(typeof(Component).Assembly).Distinct().SelectMany(assembly => assembly.GetTypes()))
            if (type.IsSubclassOf(typeof(Component)) && type is { IsAbstract: false, ContainsGenericParameters: false })
                types[type.Name] = type;
    }

    public Type? Find(string name) => types.GetValueOrDefault(name);

    public string Suggest(string name) => Names.OneOf(types.Keys, name);
}
