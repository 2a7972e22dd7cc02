using Farm;
using Zuzu;

namespace Tests.Weave;

[Collection("stage")]
public sealed class StaticsTests
{
    public StaticsTests() => Statics.Reset();

    public static TheoryData<Func<object?>, object?, Action> Fields => new()
    {
        { () => Barn.Height, 7, () => Barn.Height = 1 },
        { () => Barn.Mice, 0, () => Barn.Mice = 1 },
        { () => Barn.Owner, null, () => Barn.Owner = "Mo" },
        { () => Barn.Built?.Year, 1900, () => Barn.Built = null },
        { () => Barn.Hay.Count, 1, () => Barn.Hay.Clear() },
        { () => Barn.Listeners, 0, () => Barn.Opened += () => { } },
        { () => Barn.Twice(Barn.Doors), 4, () => Barn.Twice(1) },
        { () => Stall<int>.Doors + 10 * Stall<string>.Doors, 11, () => Stall<int>.Doors = Stall<string>.Doors = 5 },
        { () => Stall<int>.Guests.Count, 0, () => Stall<int>.Guests.Add(1) },
        { () => Field.Ploughed, 0, () => Field.Ploughed++ },
    };

    [Theory]
    [MemberData(nameof(Fields))]
    public void A_reset_brings_the_first_value_back(Func<object?> read, object? first, Action change)
    {
        Assert.Equal(first, read());
        change();
        Statics.Reset();
        Assert.Equal(first, read());
    }

    [Fact]
    public void Initialisers_run_at_the_next_use_and_see_what_was_set_before_it()
    {
        Assert.Equal("spring hay", Barn.Hay[0]);
        Statics.Reset();
        Season.Now = "autumn";
        Assert.Equal("autumn hay", Barn.Hay[0]);
    }

    [Fact]
    public void A_static_constructor_runs_once_for_the_first_object()
    {
        for (var run = 0; run < 3; run++)
        {
            Statics.Reset();
            Assert.Equal(0, Register.Fields);
            Assert.Equal(6, new Field().Size + new Field().Size);
            Assert.Equal(1, Register.Fields);
        }
    }

    [Fact]
    public void Threads_wait_for_initialisers_that_run()
    {
        for (var run = 0; run < 2; run++)
        {
            Statics.Reset();
            var depths = new int[4];
            Parallel.For(0, 4, index => depths[index] = Well.Depth);
            Assert.Equal([12, 12, 12, 12], depths);
        }
    }

    [Fact]
    public void Reflection_can_ask_for_fresh_fields()
    {
        Barn.Height = 1;
        Statics.Reset();
        Statics.Touch(typeof(Barn));
        Assert.Equal(7, typeof(Barn).GetField("Height")!.GetValue(null));
    }
}
