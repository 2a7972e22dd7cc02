using Zuzu;

namespace Tests.Zuzu.Home;

public sealed class CountdownTest
{
    [Theory]
    [InlineData("3.00:00:00", null)]
    [InlineData("2.05:07:08", "剩余2天5时7分截止")]
    [InlineData("05:07:09", "剩余5时7分9秒截止")]
    [InlineData("00:00:00", "活动已截止")]
    [InlineData("-1.00:00:00", "活动已截止")]
    public void TheBadgeCountsTheLastDays(string left, string? text) =>
        Assert.Equal(text, OldClassBackIcon.TextFor(TimeSpan.Parse(left, System.Globalization.CultureInfo.InvariantCulture)));
}
