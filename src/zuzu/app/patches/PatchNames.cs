using System.Numerics;
using System.Reflection;
using Stage;

namespace Zuzu;

/// <summary>Finds the methods that a patch means by the names of their class and member.</summary>
internal static class PatchNames
{
    private const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.Static | BindingFlags.Instance;

    private static readonly Dictionary<string, Type> keywords = new()
    {
        ["bool"] = typeof(bool),
        ["byte"] = typeof(byte),
        ["char"] = typeof(char),
        ["double"] = typeof(double),
        ["float"] = typeof(float),
        ["int"] = typeof(int),
        ["long"] = typeof(long),
        ["object"] = typeof(object),
        ["string"] = typeof(string),
        ["Vector2"] = typeof(Vector2),
    };

    private static readonly ILookup<string, Type> classes = AppDomain.CurrentDomain.GetAssemblies()
        .Where(IsOurs)
        .SelectMany(assembly => assembly.GetTypes())
        .ToLookup(type => InCode(type).Split('<')[0]);

    public static MethodBase[] Find(string className, string member)
    {
        var wanted = member.Replace(" ", "");
        var found = ClassNamed(className).GetMembers(Declared).OfType<MethodBase>()
            .Where(method => method.IsDefined(typeof(PatchSlotAttribute)))
            .Where(method => wanted == method.Name || wanted == $"{method.Name}({Parameters(method)})")
            .ToArray();
        return found.Length > 0 ? found : throw new ArgumentException($"{className} has no member {member} of its own.");
    }

    /// <summary>Whether an assembly is the app or the stage that it plays on.</summary>
    public static bool IsOurs(Assembly assembly) =>
        assembly == typeof(Component).Assembly || assembly.GetType(PatchSlots.Holder)?.GetFields().Length > 0;

    // with [ ] for < > the runtime's own reader of type names takes a C# name apart
    public static Type ClassNamed(string name) =>
        Type.GetType(name.Replace('<', '[').Replace('>', ']'), null, (_, part, _) => Part(part, name), true)!;

    private static Type Part(string part, string name)
    {
        if (keywords.TryGetValue(part, out var type))
            return type;

        var hasArguments = name.Contains(part + "<");
        var sameKind = classes[part].Where(type => type.IsGenericType == hasArguments).ToArray();
        var found = sameKind.Length > 0 ? sameKind : classes[part].ToArray();
        return found.Length switch
        {
            1 => found[0],
            0 => AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(part)).FirstOrDefault(type => type != null)
                ?? throw new ArgumentException($"There is no class {part}."),
            _ => throw new ArgumentException($"{part} may be {string.Join(" or ", found.Select(type => type.FullName))}."),
        };
    }

    private static string Parameters(MethodBase method) =>
        string.Join(",", method.GetParameters().Select(parameter => InCode(parameter.ParameterType)));

    private static string InCode(Type type)
    {
        if (type.IsByRef)
            return InCode(type.GetElementType()!);
        if (type.IsArray)
            return InCode(type.GetElementType()!) + "[]";
        if (keywords.FirstOrDefault(keyword => keyword.Value == type).Key is { } word)
            return word;

        var name = type.Name.Split('`')[0];
        if (type.IsGenericType)
            name += $"<{string.Join(",", type.GetGenericArguments().Select(InCode))}>";
        return type is { IsNested: true, IsGenericParameter: false } ? $"{InCode(type.DeclaringType!).Split('<')[0]}.{name}" : name;
    }
}
