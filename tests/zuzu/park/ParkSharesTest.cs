using SkiaSharp;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Park;

/// <summary>The park's cards, the race's posters, and the reward for invited friends.</summary>
public sealed class ParkSharesTest : ParkTest
{
    private const string Panel = "LC_Share/Paper";

    private readonly List<string> shown = [];

    public ParkSharesTest() => Settings = settings => settings with
    {
        Sharing = new DesktopSharing(settings.Display, Path.Combine(settings.DataFolder, "Pictures")) { Viewer = shown.Add },
    };

    [Theory]
    [InlineData("Podium", "btn_shareWeChat")]
    [InlineData("Rank", "btn_shareQ")]
    public void ACardSharedAwayFromTheHallCountsForTheTask(string view, string button)
    {
        EnterHall();
        Scenes.Load("gallery/ParkShares");
        Tap($"Try/{view}");
        Wait(1);
        Photograph($"park-share-{view}");
        Tap($"{Panel}/{button}");
        Assert.Equal((750, 1325, Store.CodeUrl), Shared(view));
        Wait(2);
        Tap($"{Panel}/Close");
        Wait(0.1);
        Assert.Equal((null, null), (LC_Share.Inst, LC_GameHall.Inst));
        Assert.Empty(Scenes.All<LC_Character>());

        Scenes.Load("LC_Hall");
        PassGate();
        Assert.True(LC_TaskDataMgr.Get.CanGetReward());
    }

    [Fact]
    public void ACardShowsOneCharacterAtATime()
    {
        EnterHall();
        var card = LC_CardShareUI.Instance;
        foreach (var character in new[] { 1, 2 })
        {
            card.InitShareCharacter(character, shown.Add);
            Shared("Character");
            Assert.Equal(character, Assert.Single(card.Object.All<LC_Character>()).CharacterIdId);
            card.Close();
        }
    }

    [Fact]
    public void ThePodiumOfACardWaitsForTheChildsPhoto()
    {
        Open("gallery/ParkShares");
        var file = SafePath.InData("AbFolder/Image/usericon/own.png");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, Art.Blank().ToPng());
        var child = new LC_PlayerInfo { headIcon = "/usericon/own.png" };
        (Store.SelfInfo, var late) = (child, new List<Action>());
        Engine.PutOff = (_, answer) => late.Add(answer);
        LC_CardShareUI.Instance.InitShareRank(0, [new() { playerInfo = child }], shown.Add);
        var waits = 0;
        for (; shown.Count == 0; waits++)
        {
            Wait(0.5);
            late.ForEach(static answer => answer());
            late.Clear();
            Wait(0.1);
        }
        Assert.Equal(3, waits); // for the face above, the one on the podium, and the file
    }

    [Fact]
    public void PostersAreSharedTwoSecondsApart()
    {
        Open("gallery/ParkShares");
        Tap("Try/Invitation");
        Assert.Equal((1080, 1920, Http.Page("/activity/classfeature")), Shared("Invitation"));
        RaceShareUI.Instance.ShareRace("朵朵", "", "https://example.org/");
        Wait(2.1);
        Assert.Empty(shown);

        RaceShareUI.Instance.ShareRaceResults("", "/usericon/lost.jpg", "https://example.org/", "超过了90[百分比]的小选手");
        Assert.Equal("https://example.org/", Shared("Result").Code);
        Assert.Equal("超过了90%的小选手", Read("RaceShareUI/Image_1/Text"));
    }

    [Theory]
    [InlineData("Three", 3, "棉花糖")]
    [InlineData("Eight", 8, "......")]
    public void InvitedFriendsAreNamedAndPaidOnce(string button, int count, string last)
    {
        Open("gallery/ParkShares");
        Tap($"Try/{button}");
        Wait(0.4);
        Photograph("park-friends");
        Assert.Equal(last, Scenes.FindPath("LC_InvieTaskPanel/Paper/userNames")!.All<Label>(hidden: false)[^1].Text);
        var ok = Scenes.FindPath("LC_InvieTaskPanel/Paper/btn_Ok")!.ScreenAt;
        TapAt(ok);
        TapAt(ok);
        Wait(2);
        var festival = Store.CattleTaskDateMgr!;
        Assert.Equal((count, null, null), (festival.Cattle.Amount, festival.InviteUserList, LC_InvieTaskPanel.Inst));
    }

    [Fact]
    public void ThePicturesOfTheHomePagesGameAreOnThePictureHost()
    {
        EnterAs(SampleChild);
        var (game, arrived) = (HomeCourseDataManger.Instance.game_stage_sale![0], 0);
        foreach (var key in new[] { "name_image_url", "cover_image_url" })
            ABManager.Instance.LoadHttpImage(Http.PicPrefix, game.Text(key), _ => arrived++, Scenes.FindPath(Page)!);
        WaitFor(() => arrived == 2);
    }

    /// <summary>Waits for a picture to be shared, keeps it for the eye, and reads its code.</summary>
    private (int Width, int Height, string? Code) Shared(string name)
    {
        WaitFor(() => shown.Count > 0);
        var pictures = Directory.CreateDirectory($"{Home}/build/pictures").FullName;
        File.Copy(shown[0], Path.Combine(pictures, $"park-card-{name}.png"), overwrite: true);
        using var picture = SKBitmap.Decode(shown[0]);
        shown.Clear();
        return (picture.Width, picture.Height, CardTest.ReadCode(picture, 0));
    }
}
