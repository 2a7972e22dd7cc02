using Stage;
using Zuzu;

namespace Tests.Zuzu.Park;

/// <summary>Counters, tips and the loading screen, where there is no hall.</summary>
public sealed class ParkWidgetsTest : ParkTest
{
    public ParkWidgetsTest()
    {
        Open("gallery/Park");
        Wait(0.1);
    }

    private static LC_TopAmountBar Bar => LC_TopAmountBar.Instance;

    [Theory]
    [InlineData(false, 0.9)]
    [InlineData(true, 1.45)]
    public void RewardsThatFollowEachOtherAllArrive(bool bursts, double seconds)
    {
        var arrived = 0;
        Bar.AddEnergyEffect(new(900, 300), bursts, () => arrived++);
        Bar.AddEnergyEffect(new(600, 300), bursts, () => arrived++);
        Wait(seconds - 0.1);
        Assert.Equal(0, arrived);
        Wait(0.2);
        Assert.Equal(2, arrived);
    }

    [Fact]
    public void CountersFollowTheirAmountsAndANewBarIsPlain()
    {
        Global.totalScore = 120;
        Nimbo_Messager.Instance.TriggerMessage(new Msg_UpateEnergyItem());
        Tap("Try/Open/Coin");
        Tap("Try/Open/Energy");
        Wait(1.5);
        Assert.Equal(("150", "0.5"), (Read(Energy), Read("Coins/Text")));
        Tap("Try/Open/Packets");
        Wait(0.5);
        Photograph("park-pieces");
        Bar.Hide();
        Bar.Show();
        Wait(2);
        Assert.Equal(("120", false), (Read(Energy), Bar.cattleItem.Visible));
    }

    [Fact]
    public void ATipThatComesWhileTheLastOneGoesStays()
    {
        Tap("Try/Open/Enter");
        Wait(0.5);
        Photograph("park-tip");
        Assert.Equal("巧算加减法", Read($"{ParkTip}/enter/t_name"));
        Tap($"{ParkTip}/btn_OK");
        LC_ShowTip.Instance.Show(LC_ShowTipType.Energy);
        Wait(0.5);
        Assert.Equal((true, false), (Sees($"{ParkTip}/txt_tip"), Sees($"{ParkTip}/enter")));
        TapAt(new(100, 300));
        Wait(0.3);
        Assert.False(Sees(ParkTip) || LC_GameHall.Inst != null);
    }

    [Fact]
    public void OnlyTheChildsTileWaitsForTheScene()
    {
        Global.userInfo.UID = "7";
        LC_Loading.simpleShow();
        var tiles = Scenes.All<LC_LoadItem>();
        foreach (var (seat, tile) in tiles.Index())
            tile.InitItem(new() { id = seat == 0 ? "7" : $"AI_1_{seat}", name = "小糖果", headIcon = $"{seat}", level = 4 * seat });
        LC_Loading.Instance.StartTips();
        Wait(2);
        Photograph("park-loading");
        Assert.Equal(["99%", "100%", "100%", "100%"], tiles.Select(static tile => tile.Object.Find<Label>("progress")!.Text));
        Nimbo_Messager.Instance.TriggerMessage(new Msg_LoadingGameComplete());
        Wait(0.1);
        Assert.True(tiles[0].IsReady);
    }
}
