using School;
using SkiaSharp;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Contests;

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

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AResultThatDidNotArriveIsSentAgainOnTheWayOut(int failures)
    {
        ComeHomeOn(Friday);
        WalkToRoom();
        School.Faults[ResultPath] = new Fault { Status = 500 };
        HandOver(score: 85);
        Assert.Equal(("85分", "成绩还没有送到，返回时会再送一次"), (Read($"{Complete}/score_now"), Read($"{Complete}/trouble")));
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
        Assert.Equal(("得分:85", "开始PK（2次）"), (Read($"{Room}/Image_Rank/rank/userinfo/textScore"), Offer));
    }

    [Theory]
    [InlineData(55, "50.0%")]
    [InlineData(119, "99.9%")]
    public void ALaterTryShowsTheBestAndItsPosterLeadsToTheRules(int score, string beaten)
    {
        ComeHomeOn(Friday);
        HaveTried(100, 61.25);
        WalkToRoom();
        PKA_GlobalData.PKA_GameCount = 1;
        HandOver(score);
        Photograph("contest-complete");
        Assert.Equal(score > 100 ? "最优成绩：119分     用时01:15.50" : "最优成绩：100分     用时01:01.25", Read($"{Complete}/best"));
        Tap($"{Complete}/Btn_Share");
        AssertPoster("result");
        Assert.Contains(beaten, Read("LC_PKShareUI/Image_1/ImageAD/Text_Over"));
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

    /// <summary>Spends a try and gives the panel a record of it, in a scene of its own as the race does.</summary>
    private void HandOver(int score)
    {
        PKA_GlobalData.PKA_GameId = Ask($"{Api}/user_start_contest/", [])!.Int("id");
        Scenes.Load("gallery/Keypad");
        Wait(0.1);
        LC_PKComplete.Instance.Init(new PK_Date { isComplete = true, allGameScore = score, allGameTime = 75.5f });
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
