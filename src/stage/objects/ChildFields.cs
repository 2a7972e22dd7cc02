using System.Reflection;

namespace Stage;

/// <summary>Finds for components the children that their fields ask for.</summary>
internal static class ChildFields
{
    private static readonly Dictionary<Type, (FieldInfo Field, ChildAttribute Wish)[]> Known = [];

    /// <summary>Fills the fields of every component in a tree.</summary>
    public static void Fill(SceneObject tree)
    {
        foreach (var each in tree.Tree())
            foreach (var component in each.Components)
                Fill(component);
    }

    public static void Fill(Component component) => Engine.Current.Run(component, component, FillFields);

    private static void FillFields(Component component)
    {
        foreach (var (field, wish) in Of(component.GetType()))
            field.SetValue(component, Find(component, field.FieldType, wish)
                ?? (wish.Optional ? null : throw Missing(component, field.FieldType, wish)));
    }

    private static object? Find(Component component, Type type, ChildAttribute wish)
    {
        var found = wish.Path == "" ? component.Object : component.Find(wish.Path);
        if (!type.IsArray)
            return Of(found, type);
        var element = type.GetElementType()!;
        object?[] items = [.. (found?.Children ?? []).Select(child => Of(child, element)).Where(item => item != null)];
        return found == null && !wish.Optional ? null : Values.MakeList(type, element, items);
    }

    private static object? Of(SceneObject? found, Type type) =>
        type == typeof(SceneObject) ? found : found?.Components.FirstOrDefault(type.IsInstanceOfType);

    private static MissingMemberException Missing(Component component, Type type, ChildAttribute wish)
    {
        var nearest = Names.OneOf(component.Object.Tree().Select(each => each.Name), wish.Path[(wish.Path.LastIndexOf('/') + 1)..]);
        return new($"{component.GetType().Name} needs a {type.Name} at '{component.Object}/{wish.Path}'; perhaps {nearest}");
    }

    private static (FieldInfo, ChildAttribute)[] Of(Type type)
    {
        if (Known.TryGetValue(type, out var fields))
            return fields;
        var found = new List<(FieldInfo, ChildAttribute)>();
        for (var each = type; each != null && each != typeof(Component); each = each.BaseType)
            foreach (var field in each.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (field.GetCustomAttribute<ChildAttribute>() is { } wish)
                    found.Add((field, wish));
        return Known[type] = [.. found];
    }
}
