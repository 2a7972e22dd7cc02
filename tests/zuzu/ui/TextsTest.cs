using Stage;
using Zuzu;

namespace Tests.Zuzu.UI;

public sealed class TextsTest : SmallPageTest
{
    [Fact]
    public void ACountdownCallsOnceAndMayBeBegunAgainByWhoeverHearsIt()
    {
        Show("""<Label name="Left"><With><TextTimerTool/></With></Label>""");
        var (timer, now, heard) = (Get<TextTimerTool>("Left"), NetTimeManager.Instance.NetNowTime, "");
        timer.UpdateTimer_Text("[DD] [HH]:[mm]:[ss]", now + new TimeSpan(1, 2, 3, 4, 500), "", () => heard += "replaced");
        Wait(0.1);
        Assert.Equal("1 02:03:04", Read("Left"));
        timer.UpdateTimer_Text("[ss]", now, "first",
            () => timer.UpdateTimer_Text("[ss]", now.AddSeconds(3), "second", () => heard += "end"));
        Wait(0.5);
        Assert.Equal("02", Read("Left"));
        Wait(6);
        Assert.Equal(("second", "end"), (Read("Left"), heard));
    }

    [Fact]
    public void DigitsAreFilledFromTheLeftAndGetMoreRoom()
    {
        Open("gallery/Digits");
        foreach (var (key, digits) in new[] { ("Few", "7"), ("Many", "1024890"), ("More", "365") })
        {
            Tap($"Score/Keys/{key}");
            Wait(0.6);
            var shown = At("Score/Number/Row").All<Picture>(hidden: false).OrderBy(digit => digit.Object.WorldAt.X);
            Assert.Equal(digits, string.Concat(shown.Select(digit => digit.Art!.Name[^1])));
        }
        Assert.Equal(default, At("Score/Number/Row").LocalAt);
    }

    [Fact]
    public void TextsTakeTheirTurns()
    {
        Open("gallery/Digits");
        Wait(4.5);
        Assert.Equal(("1 2", "每天进步一点点"), (Read("Words/Counting"), Read("Words/Teacher/Text")));
        Wait(2);
        Assert.Equal(new(45 * 24 + 1200, 100), At("Words/Rhyme").Size);
        Wait(1.4);
        Assert.InRange(At("Words/Rhyme").Size.X, 1, 300);
    }

    [Fact]
    public void TheNoticeNeverRunsOut()
    {
        Open("gallery/Digits");
        Wait(60);
        var copies = At("Notice/Window/Slider").Children;
        var width = copies[0].Extent.X;
        Assert.InRange(copies[0].ScreenAt.X, 130 - width / 2 - 2, 130 + width / 2 + 50);
        Assert.All(copies.Zip(copies.Skip(1)), pair => Assert.Equal(width + 50, pair.Second.At.X - pair.First.At.X, 0.1f));
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("""{"noticeText":""}""", 0)]
    [InlineData("""{"noticeText":""", 1)]
    [InlineData("[1]", 1)]
    public void ABrokenNoticeShowsNothing(string word, int warnings)
    {
        Show("""
            <TextRoll name="Roll" size="800,60" slider="@S" text_Item="@T" visible="false">
              <Object name="S"/><Label name="T"/>
            </TextRoll>
            """);
        var logged = 0;
        Engine.Logged.Add(entry => logged += entry.ToString().Contains("ActivityNotice") ? 1 : 0);
        DataManager.Instance.allWord["ActivityNotice"] = word;
        At("Roll").Visible = true;
        Wait(1);
        Assert.Equal((0, warnings), (At("Roll/S").Children.Count, logged));
    }
}
