using System.Reflection;

namespace Zuzu;

/// <summary>
/// Replaces methods of the app while it runs. Classes are named as in C#, without namespace: <c>ToolKit</c>,
/// <c>Outer.Inner</c>, <c>Pool&lt;Star&gt;</c>. Members are <c>Name</c>, <c>Name(int,string)</c>, <c>get_Name</c>,
/// <c>set_Name</c> and <c>.ctor</c>. What a name leaves out it means all of: <c>Name</c> is every overload, <c>Pool</c>
/// every <c>Pool&lt;…&gt;</c>.
/// </summary>
public static class PatchSlots
{
    /// <summary>The class that the weaver adds to an assembly; its static fields are the slots, named by number.</summary>
    internal const string Holder = "<Woven>";

    private static readonly Dictionary<FieldInfo, PatchSlot> slots = [];

    public static void Install(string className, string member, Patch patch)
    {
        foreach (var method in PatchNames.Find(className, member))
            SlotOf(method).Install(method.DeclaringType!, patch);
    }

    public static void Remove(string className, string member)
    {
        foreach (var method in PatchNames.Find(className, member))
            SlotOf(method).Remove(method.DeclaringType!);
    }

    /// <summary>Every method is itself again, as at the start of the app.</summary>
    public static void RemoveAll()
    {
        foreach (var slot in slots.Values)
            slot.Clear();
    }

    private static PatchSlot SlotOf(MethodBase method)
    {
        var number = method.GetCustomAttribute<PatchSlotAttribute>()!.Number;
        var field = method.Module.GetType(Holder)!.GetField($"{number}")!;
        if (slots.TryGetValue(field, out var slot))
            return slot;

        if (slots.Count == 0)
            Statics.Resetting += RemoveAll;
        return slots[field] = new PatchSlot(field);
    }
}
