using Zuzu;

namespace Tests.Zuzu.GameKit;

public class CounterTest : KitTest
{
    [Theory]
    [InlineData(5, 12, 10, 10)]
    [InlineData(5, -3, 0, 5)]
    [InlineData(5, 5, 5, 5)]
    public void An_amount_stays_within_its_limits_and_the_best_only_rises(int first, int then, int amount, int best)
    {
        var counter = new Counter(new() { Name = "Apples", IntMaximum = 10 });

        counter.Set(first);
        counter.Set(then);

        Assert.Equal((amount, best), (counter.IntAmount, counter.IntAmountBest));
        Assert.Equal(amount * 10f, counter.GetAsPercent());
    }

    [Fact]
    public void New_limits_count_from_the_next_change_on()
    {
        var counter = new Counter(new() { Name = "Apples", IntMaximum = 10 });

        counter.Configuration = new() { Name = "Apples", IntMaximum = 20, IntDefault = 3 };
        counter.Set(30);
        Assert.Equal(20, counter.IntAmount);
        counter.Reset();
        Assert.Equal(3, counter.IntAmount);
    }

    [Theory]
    [InlineData(SaveType.None, "CIH.Apples")]
    [InlineData(SaveType.Always, "CI.Apples CIH.Apples")]
    public void Only_what_is_to_be_kept_is_stored(SaveType save, string keys)
    {
        var counter = new Counter(new() { Name = "Apples", Save = save }, "P1.");
        counter.Set(4);

        counter.UpdatePreferences();

        Assert.Equal(keys, string.Join(' ', new[] { "CI.Apples", "CIH.Apples" }.Where(key => PreferencesFactory.HasKey("P1." + key))));
    }

    [Fact]
    public void A_stored_amount_beyond_the_limits_is_not_lost_by_reading_it()
    {
        PreferencesFactory.SetInt("CI.Apples", 12);
        PreferencesFactory.SetInt("CIH.Apples", 5);
        var counter = new Counter(new() { Name = "Apples", Save = SaveType.Always, IntMaximum = 10 });

        counter.LoadFromPrefs();
        Assert.Equal((10, 5), (counter.IntAmount, counter.IntAmountBest));

        counter.UpdatePreferences();
        Assert.Equal(12, PreferencesFactory.GetInt("CI.Apples"));
    }

    [Fact]
    public void Changes_are_told_with_the_amount_before_and_the_best_after_them()
    {
        var log = new Log();
        var counter = new Counter(new() { Name = "Apples", IntDefault = 3 }, callback: log);

        counter.Increase(2);
        counter.Decrease(1);
        counter.Set(4);

        Assert.Equal(["3 to 5", "best 3 to 5", "5 to 4"], log.Lines);
    }

    private sealed class Log : ICounterChangedCallback
    {
        public List<string> Lines { get; } = [];

        public void CounterIntAmountChanged(Counter counter, int oldAmount) => Lines.Add($"{oldAmount} to {counter.IntAmount}");
        public void CounterIntAmountBestChanged(Counter counter, int oldAmount) => Lines.Add($"best {oldAmount} to {counter.IntAmountBest}");
        public void CounterFloatAmountChanged(Counter counter, float oldAmount) => Lines.Add("float");
        public void CounterFloatAmountBestChanged(Counter counter, float oldAmount) => Lines.Add("float");
    }
}
