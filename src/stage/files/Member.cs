using System.Reflection;

namespace Stage;

/// <summary>A stored field or property of a component or record.</summary>
internal sealed class Member
{
    private static readonly Dictionary<Type, Member[]> Known = [];

    private readonly MemberInfo source;

    private Member(MemberInfo source) =>
        (this.source, Required) = (source, source.GetCustomAttribute<StoredAttribute>() is { Required: true });

    public string Name => source.Name;
    public Type Type => source is FieldInfo plain ? plain.FieldType : ((PropertyInfo)source).PropertyType;
    public bool Required { get; }

    public object? Get(object owner) => source is FieldInfo plain ? plain.GetValue(owner) : ((PropertyInfo)source).GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (source is FieldInfo plain)
            plain.SetValue(owner, value);
        else
            ((PropertyInfo)source).SetValue(owner, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }

    /// <summary>What scene files may set on a type and what copies take along: base classes first.</summary>
    public static Member[] Of(Type type)
    {
        lock (Known)
            return Known.TryGetValue(type, out var members) ? members : Known[type] = Find(type);
    }

    /// <summary>A member that a file had to fill and did not.</summary>
    public static Member? Missing(object owner) => Array.Find(Of(owner.GetType()), member => member.Required && member.Get(owner) == null);

    /// <summary>The member of a name; its first letter may be small, as attributes are written.</summary>
    public static Member? Find(Type type, string name)
    {
        if (name == "enabled" && type.IsSubclassOf(typeof(Component)))
            return new(typeof(Component).GetProperty(nameof(Component.Enabled))!);
        var members = Of(type);
        return Array.Find(members, member => member.Name == name)
            ?? Array.Find(members, member => member.Name.Length == name.Length
                && char.ToLowerInvariant(member.Name[0]) == name[0]
                && member.Name.AsSpan(1).SequenceEqual(name.AsSpan(1)));
    }

    private static Member[] Find(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        var members = new List<Member>();
        for (var each = type; each != null && each != typeof(Component) && each != typeof(object); each = each.BaseType)
        {
            var fields = each.GetFields(own)
                .Where(field => !field.IsInitOnly || typeof(SignalBase).IsAssignableFrom(field.FieldType))
                .Where(field => !typeof(Delegate).IsAssignableFrom(field.FieldType) && !field.IsDefined(typeof(ChildAttribute)))
                .Select(field => new Member(field));
            var properties = each.GetProperties(own)
                .Where(property => property.IsDefined(typeof(StoredAttribute)))
                .Select(property => new Member(property));
            members.InsertRange(0, fields.Concat(properties));
        }
        return [.. members];
    }
}
