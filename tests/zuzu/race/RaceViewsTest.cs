using System.Drawing;
using Stage;

namespace Tests.Zuzu.Race;

/// <summary>Each view of the hall shows its step, says what to do, and has room for all that it shows.</summary>
public sealed class RaceViewsTest : SeasonTest
{
    [Theory]
    [InlineData("sign", "2026-12-26", SampleChild, "registerStep", "sign", ScreenShape.Wide)]
    [InlineData("out", "2026-12-31", SampleChild, "registerInfoItem", "sign-late", ScreenShape.Wide)]
    [InlineData("free", "2026-12-31", Loser, "raceStep", "free", ScreenShape.Wide)]
    [InlineData("before", "2027-01-01 21:00", Winner, "raceStep/lock/lock1", "wait", ScreenShape.Tablet)]
    [InlineData("preliminary", "2027-01-02", Winner, "raceStep/Start", "preliminary", ScreenShape.Wide)]
    [InlineData("camp-outside", "2027-01-03", SampleChild, "signStep", "camp", ScreenShape.Wide)]
    [InlineData("camp-begins", "2027-01-04 7:00", Winner, "successStep", "train", ScreenShape.Wide)]
    [InlineData("camp", "2027-01-06", Winner, "simulationPlayItem", "book", ScreenShape.Wide)]
    [InlineData("simulation", "2027-01-14", Winner, "raceStep/Start", "simulation", ScreenShape.Long)]
    [InlineData("promotion", "2027-01-16 7:00", Winner, "raceStep/lock/lock2", "wait", ScreenShape.Wide)]
    [InlineData("final", "2027-01-17", Winner, "raceStep/Start", "final", ScreenShape.Wide)]
    [InlineData("final-outside", "2027-01-17", Loser, "raceStep/lock/lock5", "not-promoted", ScreenShape.Wide)]
    [InlineData("award", "2027-01-18", Winner, "endStep", "award", ScreenShape.Wide)]
    public void AViewSaysWhatToDo(string name, string date, string child, string step, string line, ScreenShape shape)
    {
        EnterRace(date, child, shape);
        CloseNotices();
        Photograph($"race-{name}");
        Assert.True(Sees($"{Steps}/{step}"));
        Assert.Equal(line, MascotSays);
        var cards = Scenes.FindPath(Entries)!.Children.Where(card => card.Visible)
            .Select(card => new RectangleF(new(card.ScreenAt - card.Extent / 2), new(card.Extent))).ToList();
        Assert.All(cards, card => Assert.Single(cards, card.IntersectsWith));
        var width = Visit.App.Engine.Screen.Size.X;
        Assert.All(cards, card => Assert.True(card is { Left: >= 0, Top: >= 60 } && card.Right <= width));
    }
}
