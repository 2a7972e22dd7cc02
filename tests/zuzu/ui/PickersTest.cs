using Stage;
using Zuzu;

namespace Tests.Zuzu.UI;

public sealed class PickersTest : SmallPageTest
{
    [Fact]
    public void TheWheelHasNoEndAndGivesNoDayThatTheMonthLacks()
    {
        Open("gallery/Pickers");
        Turn("Year", 4);
        Turn("Month", -2);
        Assert.Equal("2015-5-16", Read("Wheel/Date"));
        Turn("Year", 4);
        Turn("Month", -3);
        Turn("Day", -16);
        Assert.Equal((31, "2004-2-29"), (DateControl._day, Read("Wheel/Date")));

        void Turn(string wheel, int steps)
        {
            for (var i = 0; i < Math.Abs(steps); i++)
                Drag($"Wheel/{wheel}", 0, Math.Sign(steps) * 125);
        }
    }

    [Theory]
    [InlineData("Month:2", 29, "1")]
    [InlineData("Year:2001 Month:2", 28, "1")]
    [InlineData("Month:2 Day:3 Year:2001", 28, "1")]
    [InlineData("Month:4", 30, "1")]
    [InlineData("Month:3 Day:3 Year:2001", 31, "3")]
    public void TheDaysFollowMonthAndYear(string choices, int days, string day)
    {
        Open("gallery/Pickers");
        foreach (var choice in choices.Split(' ').Select(each => each.Split(':')))
        {
            Tap($"Lists/{choice[0]}/Text");
            Tap($"Lists/{choice[0]}/List/Panel/Window/Rows/{choice[1]}");
        }
        Assert.Equal((days, day), (Get<Dropdown>("Lists/Day").Options.Length, Read("Lists/Day/Text")));
    }

    [Fact]
    public void AListOpensAtItsChoiceAndClosesByAPressBesideIt()
    {
        Open("gallery/Pickers");
        Wait(0.1);
        Get<Dropdown>("Lists/Day").Chosen = 27;
        Tap("Lists/Day/Text");
        Tap("Lists/Day/List/Panel/Window/Rows/29");
        Tap("Lists/Day/Text");
        Tap("Lists/Day/List/Beside");
        Assert.Equal((false, "29"), (Sees("Lists/Day/List"), Read("Lists/Day/Text")));
    }
}
