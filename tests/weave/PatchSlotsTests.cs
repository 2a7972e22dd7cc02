using System.Diagnostics;
using Farm;
using Zuzu;

namespace Tests.Weave;

[Collection("stage")]
public sealed class PatchSlotsTests : IDisposable
{
    private static readonly Hen hen = new("Ada") { Eggs = 3 };

    public PatchSlotsTests() => Statics.Reset();

    public static TheoryData<string, string, Patch, Func<object?>, object?, object?> Members => new()
    {
        { "Hen", "Speak", (_, _, _) => "moo", () => hen.Speak(), "…cluck", "moo" },
        { "Animal", "Speak", (_, _, _) => "moo ", () => hen.Speak(), "…cluck", "moo cluck" },
        { "Hen", "Legs", (_, self, given) => self == null ? (int)given[0]! + 3L : 0L, () => Hen.Legs(2), 4, 5 },
        { "Hen", "get_Eggs", (_, self, _) => ((Hen)self!).Log.Count + 0.9, () => hen.Eggs, 3, 2 },
        { "Hen", "set_Eggs", (_, _, _) => null, () => { hen.Eggs = 4; var eggs = hen.Eggs; hen.Eggs = 3; return eggs; }, 4, 3 },
        { "Animal", "get_Name", (_, _, _) => "Eva", () => hen.Name, "Ada", "Eva" },
        { "Hen", "get_Mood", (_, _, _) => 1L, () => hen.Mood, Mood.Calm, Mood.Cross },
        { "Hen", "Eat(int)", (_, _, given) => $"no {given[0]}", () => hen.Eat(1) + hen.Eat("corn"), "1 grainscorn", "no 1corn" },
        { "Hen", "Eat(string)", (_, _, given) => $"no {given[0]}", () => hen.Eat(1) + hen.Eat("corn"), "1 grainscorn", "1 grainsno corn" },
        { "Hen", "Eat", (_, _, given) => $"no {given[0]}", () => hen.Eat(1) + hen.Eat("corn"), "1 grainscorn", "no 1no corn" },
        { "Hen", "Weigh", (_, _, _) => 0.5, () => hen.Weigh(2), 4f, 0.5f },
        { "Hen", "Weigh", (_, _, _) => null, () => hen.Weigh(2), 4f, null },
        { "Hen", "Find", Hide, Find, (true, 2, "roof"), (false, 7, "nowhere") },
        { "Hen", "Lay", (_, _, given) => new[] { (int)given[0]!, 0 }, () => string.Join(" ", hen.Lay(3)), "1 2 3", "3 0" },
        { "Hen", "Hatch", (_, _, _) => Task.FromResult(8), () => hen.Hatch().Result, 3, 8 },
        { "Hen", "Carry", (method, _, _) => method.GetGenericArguments()[0].Name, () => hen.Carry("egg"), "egg", "String" },
        { "Hen", "Counter", (_, _, _) => () => 9, () => hen.Counter()(), 4, 9 },
        { "Hen.Nest", "Straw", (_, _, _) => "wet", () => new Hen.Nest().Straw(), "soft", "wet" },
        { "Hen", ".ctor(string)", Hatch, () => Life(new Hen(" Ida ")), "Ida: hatched, called  Ida ", "Ida: hatched, patched" },
        { "Hen", ".ctor()", Hatch, () => Life(new Hen()), "Berta: hatched, called Berta, unnamed", "Berta: hatched, called Berta, patched" },
        { "Animal", ".ctor", (_, _, _) => null, () => Life(new Hen(" Ida ")), "Ida: hatched, called  Ida ", ": hatched, called  Ida " },
        { "Stall<int>", "Open", (_, _, _) => "shut", () => new Stall<int>().Open(1) + new Stall<string>().Open("a"), "Int32 1String a", "shutString a" },
        { "Stall<Hen.Nest>", "Open", (_, _, _) => "shut", () => new Stall<string>().Open("a") + new Stall<Hen.Nest>().Open(null!), "String aNest ", "String ashut" },
        { "Stall", "Open", (_, _, _) => "shut", () => new Stall<int>().Open(1) + new Stall<string>().Open("a"), "Int32 1String a", "shutshut" },
    };

    [Theory]
    [MemberData(nameof(Members))]
    public void A_patch_stands_in_until_it_is_removed(
        string type, string member, Patch patch, Func<object?> ask, object? itself, object? patched)
    {
        Assert.Equal(itself, ask());
        PatchSlots.Install(type, member, patch);
        Assert.Equal(patched, ask());
        PatchSlots.Remove(type, member);
        Assert.Equal(itself, ask());

        PatchSlots.Install(type, member, patch);
        Statics.Reset();
        Assert.Equal(itself, ask());
    }

    [Fact]
    public void Hot_callers_notice_a_patch()
    {
        Assert.Equal(3000, Hen.CountEggs(hen, 1000));
        PatchSlots.Install("Hen", "get_Eggs", (_, _, _) => 5);
        Assert.Equal(5000, Hen.CountEggs(hen, 1000));
    }

    [Fact]
    public void An_error_in_a_patch_reaches_the_caller()
    {
        PatchSlots.Install("Hen", "Speak", (_, _, _) => throw new TimeoutException());
        Assert.Throws<TimeoutException>(hen.Speak);

        PatchSlots.Install("Hen", "get_Eggs", (_, _, _) => "three");
        Assert.Throws<InvalidCastException>(() => hen.Eggs);
    }

    [Theory]
    [InlineData("Cow", "Speak")]
    [InlineData("Hen", "Fly")]
    [InlineData("Hen", "Eat(float)")]
    [InlineData("Hen", "get_Name")]
    [InlineData("Stall<Cow>", "Open")]
    public void A_patch_for_nothing_is_an_error(string type, string member) =>
        Assert.Throws<ArgumentException>(() => PatchSlots.Install(type, member, (_, _, _) => null));

    public static TheoryData<Action> Faults => new()
    {
        () => new Fox().Sneak(),
        () => new Fox(1),
        () => new Fox().Steal().Sum(),
        () => new Fox().Plan()(),
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_stack_trace_names_the_written_line(Action fault)
    {
        var error = Assert.Throws<InvalidOperationException>(fault);
        Assert.Equal(error.Message, $"{new StackTrace(error, true).GetFrame(0)!.GetFileLineNumber()}");
    }

    public void Dispose() => PatchSlots.RemoveAll();

    private static object? Hide(System.Reflection.MethodBase method, object? self, object?[] given)
    {
        (given[1], given[2]) = (7L, "nowhere");
        return false;
    }

    private static object? Find()
    {
        var steps = 1;
        return (hen.Find("roof", ref steps, out var found), steps, found);
    }

    private static object? Hatch(System.Reflection.MethodBase method, object? self, object?[] given)
    {
        ((Hen)self!).Log.Add("patched");
        return null;
    }

    private static string Life(Hen hen) => $"{hen.Name}: {string.Join(", ", hen.Log)}";
}
