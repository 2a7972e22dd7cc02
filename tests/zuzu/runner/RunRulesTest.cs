using Zuzu;

namespace Tests.Zuzu.Runner;

public sealed class RunRulesTest
{
    [Theory]
    [InlineData("", false, 3, 6)]
    [InlineData("4.000", true, 3, 6)]
    [InlineData("125.000,95.000", false, 3.5, 6)]
    [InlineData("125.000,,95.000", true, 3.325, 6)]
    public void RivalsGoByTheTableOrByATestersWins(string wonRuns, bool isPacer, double least, double most)
    {
        var rival = new AI_Info(new() { ansTimeRange = "3_6", SQ_AnsTimeRange = "1_2" });
        var times = Enumerable.Range(0, 3000).Select(_ => rival.DrawAnswerTime(wonRuns, isPacer)).ToList();
        Assert.InRange(times.Min(), least - 0.001, least + 0.05);
        Assert.InRange(times.Max(), most - 0.6, most + 0.001);
    }

    [Theory]
    [InlineData("3102", "cbda")]
    [InlineData("1100", "cdab")]
    [InlineData("0000", "abcd")]
    public void EveryFinisherGetsAPlaceOfItsOwn(string ranks, string order)
    {
        var racers = ranks.Zip("abcd", (rank, id) =>
            new LC_RankSiteInfo { rank = rank - '0', playerInfo = new() { id = $"{id}" } });
        var sorted = RunResult.InOrder([.. racers]);
        Assert.Equal(order, string.Concat(sorted.Select(racer => racer.playerInfo.id)));
        Assert.Equal([0, 1, 2, 3], sorted.Select(racer => racer.rank));
    }
}
