using System.Globalization;
using Zuzu;

namespace Tests.Zuzu.Parents;

public sealed class NightRuleTest
{
    [Theory]
    [InlineData(2300, "23:00", false, true)]
    [InlineData(2300, "23:01", true, true)]
    [InlineData(2300, "22:59", false, false)]
    [InlineData(2300, "05:59", true, false)]
    [InlineData(2300, "06:00", false, false)]
    [InlineData(2130, "22:00", true, false)]
    [InlineData(2330, "23:00", false, false)]
    [InlineData(130, "12:00", false, false)]
    [InlineData(130, "00:45", false, false)]
    [InlineData(130, "01:31", true, true)]
    [InlineData(130, "05:59", true, false)]
    public void TheNightRunsFromItsTimeUntilSix(int nightTime, string time, bool isNight, bool isBedtime)
    {
        var rule = NightRule.Of(nightTime);
        Assert.Equal((isNight, isBedtime), (rule.IsNight(At(time)), rule.IsBedtime(At(time))));
    }

    [Theory]
    [InlineData("22:30", 23.9, true)]
    [InlineData("22:30", 24, false)]
    [InlineData("05:59", 1, true)]
    [InlineData("21:59", 1, false)]
    [InlineData("06:00", 0, false)]
    public void AFirstUseAtNightIsSparedForADay(string first, double hoursLater, bool spared) =>
        Assert.Equal(spared, NightRule.Spares(At(first).UtcTicks, At(first).AddHours(hoursLater)));

    private static DateTimeOffset At(string time) => DateTimeOffset.Parse($"2027-03-02T{time}+08:00", CultureInfo.InvariantCulture);
}
