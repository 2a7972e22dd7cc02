using System.Collections;
using System.Collections.Concurrent;

namespace Stage;

/// <summary>Copies a tree as it stands: stored fields go along, references inside the tree point into the copy.</summary>
internal static class Copier
{
    private static readonly ConcurrentDictionary<Type, bool> Records = [];

    /// <summary>The copy belongs to no scene yet.</summary>
    public static SceneObject Copy(SceneObject original)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyObjects(original, twins);
        foreach (var (from, to) in twins)
            if (from is Component)
                CopyMembers(from, to, twins);
        return copy;
    }

    private static SceneObject CopyObjects(SceneObject original, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(original.Name);
        twins.Add(original, copy);
        copy.CopyPlaceOf(original);
        foreach (var component in original.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.Enabled = component.Enabled;
            twins.Add(component, twin);
            copy.Add(twin);
        }
        foreach (var child in original.Children)
            copy.AddChild(CopyObjects(child, twins));
        return copy;
    }

    private static void CopyMembers(object from, object to, Dictionary<object, object> twins)
    {
        foreach (var member in Member.Of(from.GetType()))
        {
            var value = member.Get(from);
            if (value is SignalBase signal)
                ((SignalBase)member.Get(to)!).Bound.AddRange(signal.Bound.Select(binding =>
                    twins.TryGetValue(binding.Target, out var twin) ? binding with { Target = (SceneObject)twin } : binding));
            else
                member.Set(to, Twin(value, twins));
        }
    }

    private static object? Twin(object? value, Dictionary<object, object> twins)
    {
        if (value == null)
            return null;
        if (twins.TryGetValue(value, out var twin))
            return twin;
        var type = value.GetType();
        if (Values.ListElement(type) is { } element)
            return Values.MakeList(type, element, [.. ((IEnumerable)value).Cast<object?>().Select(item => Twin(item, twins))]);
        if (!IsRecord(type))
            return value;
        var record = Activator.CreateInstance(type)!;
        CopyMembers(value, record, value is IRefersToObjects ? [] : twins);
        if (value is IRefersToObjects referring)
            ((IRefersToObjects)record).SetReferencesFromContainer(
                [.. referring.GetReferencesForContainer().Select(each => Twin(each, twins))]);
        return record;
    }

    /// <summary>Plain data written in scene files, as against objects, pictures and sounds that many share.</summary>
    private static bool IsRecord(Type type) =>
        Records.GetOrAdd(type, static type => type.IsDefined(typeof(RecordAttribute), inherit: true));
}
