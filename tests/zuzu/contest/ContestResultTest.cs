using School;
using SkiaSharp;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Contest;

/// <summary>What becomes of a race's record: the panel, the school's books and the posters.</summary>
public sealed class ContestResultTest : ContestTest
{
    private const string ResultPath = $"{Api}/parkour_contest_result/";

    private readonly List<string> shown = [];

    public ContestResultTest() => Settings = settings => settings with
    {
        Sharing = new DesktopSharing(settings.Display, Path.Combine(settings.DataFolder, "Pictures")) { Viewer = shown.Add },
    };

    [Theory]
    [InlineData(75.5f, "01:15.50")]
    [InlineData(83.57f, "01:23.57")]
    [InlineData(59.999f, "00:59.99")]
    [InlineData(float.NaN, "00:00.00")]
    public void TimesAreNeverRoundedUp(float seconds, string text) => Assert.Equal(text, ContestTime.Text(seconds));

    /// <summary>The end panel was left open from the last day of the contest until the next week.</summary>
    [Fact]
    public void WhoComesBackFromARaceAfterItsContestStandsAtTheGate()
    {
        ComeHomeOn("2027-03-07 19:00");
        WinShortRace();
        School.Clock.MoveTo(SchoolClock.Read("2027-03-09 10:00")!.Value);
        Tap($"{Complete}/btn_goto");
        WaitFor(() => Tip == "现在没有比赛");
        WaitFor(Gate);
        Assert.False(Sees(Room));
    }

    [Fact]
    public void WhoFinishesAfterTheRankingSeesItsResultAndWhyItDoesNotCount()
    {
        ComeHomeOn("2027-03-07 19:59");
        StartShortRace();
        Race.WaitForKeys();
        School.Clock.MoveTo(SchoolClock.Read("2027-03-07 20:31")!.Value);
        Race.Win().Continue();
        WaitFor(Complete);
        Assert.Equal(("15分", "排行榜已经公布，这一局不算成绩了"), (Read($"{Complete}/score_now"), Read($"{Complete}/trouble")));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AResultThatDidNotArriveIsSentAgainOnTheWayOut(int failures)
    {
        ComeHomeOn(Friday);
        School.Faults[ResultPath] = new Fault { Status = 500 };
        WinShortRace();
        Assert.Equal(("15分", "成绩还没有送到，返回时会再送一次"), (Read($"{Complete}/score_now"), Read($"{Complete}/trouble")));
        Photograph("contest-unsent");
        if (failures == 2)
        {
            Tap($"{Complete}/Paper/Close");
            WaitFor(() => ShowTip.Instance.IsAsking);
            Wait(0.5);
            Photograph("contest-unsent-again");
            School.Faults.Clear();
            ShowTip.Instance.Object.All<Label>(hidden: false).First(label => label.Text == "再送一次").Object.Above<Button>()!.Click();
        }
        else
        {
            School.Faults.Clear();
            Tap($"{Complete}/btn_goto");
        }
        WaitFor(() => Scenes.Active.Name == "LC_Hall" && Sees($"{Room}/Image_Rank/rank"));
        Assert.Equal(("得分:15", "开始PK（2次）"), (OwnLine, Offer));
    }

    /// <summary>Who went back meanwhile found no place in the ranking.</summary>
    [Fact]
    public void NobodyLeavesBeforeTheSchoolHasTheResult()
    {
        ComeHomeOn(Friday);
        StartShortRace();
        School.Faults[ResultPath] = new Fault { Status = 500 };
        Race.WaitForKeys().Win();
        Wait(2);
        School.Faults[ResultPath] = new Fault { Wait = Timeout.InfiniteTimeSpan };
        TapInVain($"{PKRace.Hud}/GameOverPanel/Btn_Continue", 1);
        Photograph("contest-sending");
        Assert.Equal((true, null), (Sees("ShowTip/ShowTipPager/ShowTipPage/waitObject"), Visit.Hand.FindSpot(Find($"{Complete}/btn_goto"))));
        School.Faults.Clear();
        ReturnToContest();
        Assert.Equal("得分:15", OwnLine);
    }

    [Fact]
    public void ALaterTryShowsTheBestAndItsPosterLeadsToTheRules()
    {
        const string Beaten = "LC_PKShareUI/Image_1/ImageAD/Text_Over";
        ComeHomeOn(Friday);
        HaveTried(100, 61.25);
        WinShortRace();
        Photograph("contest-complete");
        Assert.Equal("最优成绩：100分     用时01:01.25", Read($"{Complete}/best"));
        Tap($"{Complete}/Btn_Share");
        AssertPoster("result");
        Assert.Contains("13.6%", Read(Beaten));

        LC_PKShareUI.Instance.SharePKResults(119, 60);
        Wait(1);
        Assert.Contains("99.9%", Read(Beaten));
        Assert.Empty(shown);
    }

    [Fact]
    public void TheInvitationAndThePlaceHavePosters()
    {
        ComeHomeOn(Friday);
        HaveTried(110, 61.25);
        ReturnOn("2027-03-08 10:00");
        WalkToRoom();
        Tap($"{Room}/AwardTip/Btn_Share");
        AssertPoster("place");
        Tap($"{Room}/AwardTip/Btn_GetAward");
        Wait(2);
        Tap($"{Room}/Btn_InviteOver");
        AssertPoster("invitation");
    }

    private void WinShortRace()
    {
        StartShortRace();
        Race.WaitForKeys().Win().Continue();
        WaitFor(Complete);
        Wait(0.3);
    }

    private void AssertPoster(string name)
    {
        WaitFor(() => shown.Count > 0);
        File.Copy(shown[0], $"{Directory.CreateDirectory($"{Home}/build/pictures")}/contest-poster-{name}.png", overwrite: true);
        using var picture = SKBitmap.Decode(shown[0]);
        shown.Clear();
        Assert.Equal((1080, 1920), (picture.Width, picture.Height));
        Assert.Contains($"/activity/divazav-pkDesc?user_id={Global.userInfo.UID}&", CardTest.ReadCode(picture, 0));
    }
}
