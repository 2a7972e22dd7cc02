using System.ComponentModel;
using System.Globalization;
using System.Reflection;

namespace Zuzu;

/// <summary>
/// The patches of one method. The method itself knows only a number, in a static field: 0 as long as there is no patch,
/// else that of its slot. The static operations here are called by woven code.
/// </summary>
[EditorBrowsable(EditorBrowsableState.Never)]
public sealed class PatchSlot
{
    private static readonly List<PatchSlot> slots = [];

    private readonly FieldInfo field;
    private readonly int number;

    // by class, because each closed generic type has patches of its own; the open type stands for all of them
    private readonly Dictionary<Type, Patch> patches = [];

    internal PatchSlot(FieldInfo field)
    {
        this.field = field;
        slots.Add(this);
        number = slots.Count;
    }

    /// <summary>Whether a method is patched in this closed generic type.</summary>
    public static bool Holds(int slot, RuntimeTypeHandle type) => slots[slot - 1].Find(Type.GetTypeFromHandle(type)!) != null;

    public static T Call<T>(int slot, RuntimeMethodHandle method, RuntimeTypeHandle type, object? self, object?[] arguments)
    {
        var patched = MethodBase.GetMethodFromHandle(method, type)!;
        var patch = slots[slot - 1].Find(patched.DeclaringType!)!;
        return As<T>(patch(patched, self, arguments));
    }

    /// <summary>What a patch gave, as the type that the method's caller expects.</summary>
    public static T As<T>(object? value)
    {
        if (value is T fitting)
            return fitting;
        if (value is null && default(T) is null)
            return default!;

        var type = Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T);
        if (value is not (long or double or int or float) || !(type.IsPrimitive || type.IsEnum))
            throw new InvalidCastException($"A patch gave {value?.GetType().Name ?? "nothing"} where {type.Name} is needed.");
        if (type.IsEnum)
            return (T)Enum.ToObject(type, As<long>(value));

        // a fraction is cut off as by a cast; conversion alone would round it
        var number = type == typeof(float) || type == typeof(double) ? value : decimal.Truncate(Convert.ToDecimal(value, CultureInfo.InvariantCulture));
        return (T)Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
    }

    internal void Install(Type type, Patch patch)
    {
        Remove(type);
        patches[type] = patch;
        field.SetValue(null, number);
    }

    internal void Remove(Type type)
    {
        if (type.IsGenericTypeDefinition)
            patches.Clear();
        patches.Remove(type);
        if (patches.Count == 0)
            field.SetValue(null, 0);
    }

    internal void Clear()
    {
        patches.Clear();
        field.SetValue(null, 0);
    }

    private Patch? Find(Type type)
    {
        if (patches.TryGetValue(type, out var patch) || !type.IsGenericType)
            return patch;
        return patches.GetValueOrDefault(type.GetGenericTypeDefinition());
    }
}
