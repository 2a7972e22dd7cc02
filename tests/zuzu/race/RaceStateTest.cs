using Zuzu;

namespace Tests.Zuzu.Race;

/// <summary>What the app makes of the season's calendar.</summary>
public sealed class RaceStateTest : SeasonTest
{
    [Fact]
    public void EachMomentHasItsPhaseAndItsTrainingLevel()
    {
        EnterRace("2026-12-25");
        foreach (var (date, state, row, questionType) in new[]
        {
            ("2026-12-25 11:00", RaceTimeLine.Free, 1, 0), ("2027-01-01 20:00", RaceTimeLine.FreeEnd, 2, 0),
            ("2027-01-02 20:00", RaceTimeLine.Race1End, 3, 0), ("2027-01-04 8:00", RaceTimeLine.Special, 3, 1),
            ("2027-01-08 8:00", RaceTimeLine.Special, 3, 3), ("2027-01-10 8:00", RaceTimeLine.Special, 3, 0),
            ("2027-01-15 23:00", RaceTimeLine.SimulationEnd, 4, 0), ("2027-01-16 0:00", RaceTimeLine.SimulationEnd, 5, 0),
            ("2027-01-16 20:00", RaceTimeLine.Race2End, 6, 0), ("2027-01-17 20:00", RaceTimeLine.Race3End, 7, 0),
            ("2027-01-25 10:00", RaceTimeLine.Award, 7, 0),
        })
        {
            MoveTo(date);
            Assert.Equal((date, state, questionType, questionType),
                (date, Season.raceTimeLine, Season.GetQuestionType(RacePhase.Camp), Season.GetLastSimulationLevel()));
            Assert.EndsWith("进行中", Read($"{Phases}/{row}/Text"));
        }
    }

    [Theory]
    [InlineData(65.5f, "01:05.50")]
    [InlineData(5.03125f, "00:05.03")]
    [InlineData(605.25f, "10:05.25")]
    [InlineData(59.999f, "01:00.00")]
    public void ATimeIsRoundedBeforeItIsSplit(float seconds, string text) =>
        Assert.Equal(text, new LC_RaceDataMgr().GetRaceTimeStr(seconds));
}
