using School;

namespace Tests.School;

public sealed class AttemptTest
{
    /// <summary>A letter opens a part, "x" is a mistake, a digit the seconds of a solved task. The test has the parts A and B.</summary>
    [Theory]
    [InlineData("A3 Bx", "")]
    [InlineData("Axx3 B4", "1:7")]
    [InlineData("Ax A3 A B4", "1:7")]
    [InlineData("A3 Cx9 B4", "0:7")]
    [InlineData("Ax3 Bx A1 B1", "0:2")]
    [InlineData("A3 B4 Ax1 Bx1 A2", "0:7 2:2")]
    public void OnlyWholeRunsCount(string log, string wrongAndSeconds)
    {
        var entries = log.Replace(" ", "").Select(static sign =>
            new Logged(sign == 'x' ? Logged.Mistake : char.IsDigit(sign) ? Logged.Solved : Logged.Opened, $"{sign}", $"{sign}"));
        var attempts = Attempt.In(entries, ["A", "B"]);
        Assert.Equal(wrongAndSeconds, string.Join(' ', attempts.Select(static attempt => $"{attempt.Wrong}:{attempt.Seconds}")));
    }
}
