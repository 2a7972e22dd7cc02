using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu;

/// <summary>Ranks, steps, seats and faces of the park.</summary>
public sealed class ParkDataTest : AppTest
{
    public ParkDataTest()
    {
        Open("gallery/Seats");
        Wait(0.1);
    }

    private static LC_PersistentData Park => LC_PersistentData.Instance;

    private string Face => Get<Picture>("Room/Face/mask/icon").Art!.Name;

    [Theory]
    [InlineData(0, 0, 1, Count_Type.Add, 1, 0)]
    [InlineData(0, 1, 1, Count_Type.Minus, 1, 1)]
    [InlineData(0, 2, 1, Count_Type.Add, 2, 0)]
    [InlineData(1, 1, 0, Count_Type.Add, 1, 1)]
    [InlineData(1, 1, 0, Count_Type.Minus, 1, 0)]
    [InlineData(1, 2, 7, Count_Type.Add, 2, 8)]
    [InlineData(2, 1, 1, Count_Type.Minus, 1, 0)]
    [InlineData(2, 1, 0, Count_Type.Minus, 0, 1)]
    [InlineData(2, 0, 0, Count_Type.Minus, 0, 0)]
    [InlineData(9, 1, 1, Count_Type.Add, 1, 1)]
    public void StarsLeadUpAndDownByTheRuleOfTheRank(int rule, int level, int stars, Count_Type change,
        int levelAfter, int starsAfter)
    {
        var ranks = new LC_LevelManager([.. Enumerable.Repeat(new LC_LevelConfig { star = 2, upType = rule }, 3)]);
        var record = new LC_LevelData { Level = level, starCount = stars };
        ranks.CalculateStar(change, record);
        Assert.Equal((levelAfter, starsAfter), (record.Level, record.starCount));
    }

    [Fact]
    public void BadgeAndEmblemFollowTheRank()
    {
        Tap("Room/Win");
        Tap("Room/Win");
        Assert.Equal("2", Read("Room/Emblem/level_item/numbers/0"));
        Assert.False(Sees("Room/Emblem/stars/3"));

        Get<LC_LevelIcon>("Room/Emblem").Init(15, 7, Sex_Type.Boy);
        Assert.Equal("7", Read("Room/Emblem/level_item/numbers/4"));
        Assert.True(Sees("Room/Emblem/level_item/numbers/x") && Sees("Room/Emblem/level_item/types/diamond"));
        Assert.False(Sees("Room/Emblem/stars/2") || Sees("Room/Emblem/level_item/numbers/0"));

        LC_LevelManager.Instance.CountStar(Count_Type.Add, Get<LC_LevelItem>("Room/Emblem/level_item"));
        Assert.Equal("8", Read("Room/Emblem/level_item/numbers/4"));
    }

    /// <summary>The room has the steps A A A B B; what is after: open step, current step, strength of the rivals.</summary>
    [Theory]
    [InlineData(0, 1, 1, "win", "2 2 2")]
    [InlineData(0, 2, 2, "win", "3 3 1")]
    [InlineData(0, 4, 4, "win", "5 5 2")]
    [InlineData(0, 5, 5, "win", "5 5 2")]
    [InlineData(0, 3, 1, "win", "3 1 1")]
    [InlineData(0, 1, 1, "loss", "1 1 1")]
    [InlineData(0, 3, 1, "4", "3 1 1")]
    [InlineData(0, 3, 1, "0", "3 0 2")]
    [InlineData(1, 0, 0, "win", "0 0 1")]
    [InlineData(4, 0, 0, "win", "0 0 1")]
    public void AWinAtTheFrontOpensTheNextStep(int room, int open, int current, string happens, string after)
    {
        var progress = Steps("AAABB");
        progress.ProgressTable.AddRange(Enumerable.Range(0, 6).Select(_ => new[] { open, current }));
        Park.RoomLevel = room;
        if (int.TryParse(happens, out var chosen))
            progress.SelectCurrentProgress(chosen);
        else
            progress.SetProgressUnlock(happens == "win");
        Assert.Equal(after, $"{progress.GetUnlockProgress()} {progress.GetCurrentProgress()} {progress.GetAILevel()}");
        Assert.Equal(progress.GetUnlockProgress() > open ? open : LC_RoomProgressData.NoStep, progress.unlockIndex);
        Park.RoomLevel = (room + 1) % 6;
        Assert.Equal(LC_RoomProgressData.NoStep, progress.unlockIndex);
    }

    [Fact]
    public void StepsAreListedByTheirGroups()
    {
        var progress = Steps("AABA");
        progress.DoRefreshDataSource();
        var groups = Enumerable.Range(0, progress.TreeViewItemCount).Select(progress.GetItemDataByIndex);
        Assert.Equal(["A013", "B2", "A"],
            groups.Select(group => group!.name + string.Concat(group.mChildItemDataList.Select(step => step.id))));
        Assert.Equal((true, false), (progress.IsModeUnlock(0), progress.IsModeUnlock(1)));
    }

    [Fact]
    public void AnotherChildInheritsNothing()
    {
        Park.SelfInfo = new();
        Park.SetCharcterUnlock(3);
        Park.BestTable.Add(80);
        Global.userInfo.UID = "2";
        Assert.Null(Park.SelfInfo);
        Assert.Equal((true, false, 0), (Park.GetCharcterUnlock(0), Park.GetCharcterUnlock(3), Park.GetBest()));
    }

    [Fact]
    public void ARivalThatIsSentAwayHasLeftWhenTheRoomHearsOfIt()
    {
        var page = Get<SeatGallery>("Room").Object;
        var seats = page.All<LC_RoomSite>()[..3];
        Wait(0.1);
        Assert.False(Sees("Room/Seats/0/ready/btn_close"));
        Park.SetSites([.. seats]);

        var wasFull = true;
        Nimbo_Messager.Instance.AddListener<Msg_RoomDeletePlayer>(_ => wasFull = !seats[1].IsEmpty);
        Tap("Room/Seats/1/ready/btn_close");
        Assert.False(wasFull);
        Assert.True(Sees("Room/Seats/1/null"));
        Assert.Empty(seats[1].Object.All<LC_Character>());
        Assert.Equal("小糖果", Park.Sites![1].name);
    }

    [Theory]
    [InlineData("-1", false, "face/happy")]
    [InlineData("12", false, "face/happy")]
    [InlineData("1", false, "animal/dog")]
    [InlineData("1", true, "animal/dog")]
    [InlineData("word", false, "animal/cat")]
    [InlineData("/usericon/late.png?imageMogr2/auto-orient", false, "face/happy")]
    public void AnIdNamesAFace(string id, bool inRace, string face)
    {
        Get<LC_HeadIcon>("Room/Face").InitItem(id, inRace);
        Assert.Equal(face, Face);
    }

    [Fact]
    public void APhotoDoesNotBlinkAndGoesWithAnotherFace()
    {
        const string photo = "/usericon/own.png";
        var file = SafePath.InData("AbFolder/Image" + photo);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, Art.Blank().ToPng());
        foreach (var other in new[] { "1", "2" })
        {
            Show(photo);
            Wait(0.1);
            Assert.Equal(("own.png", "own.png"), (Face, Show(photo)));
            Assert.StartsWith("animal/", Show(other));
        }

        string Show(string id)
        {
            Get<LC_HeadIcon>("Room/Face").InitItem(id);
            return Face;
        }
    }

    private static LC_RoomProgressData Steps(string groups) =>
        new([.. groups.Select(group => new LC_RoomProgressInfo { mode = $"{group}", modeID = group - 'A' })]);
}
