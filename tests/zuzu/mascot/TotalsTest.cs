using Tests.Zuzu.Park;
using Zuzu;
using Ledger = School.Areas.Energy;

namespace Tests.Zuzu.Mascot;

/// <summary>The park, the gift page and the mascot's room all show the school's one account.</summary>
public sealed class TotalsTest : ParkTest
{
    private const string Gifts = "ExChangeUI/Canvas", Pay = "ExChangeUI/Obj_PayUI/Paper";

    private (string, string) Totals => (Read($"{Gifts}/Energy/Text"), Read($"{Gifts}/Coin/Text"));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatAGiftHasCostIsGoneOnEveryPageButNotFromTheBottle(bool isAnonymous)
    {
        if (isAnonymous)
            ComeHomeAnonymously();
        else
            EnterAs(SampleChild);
        Store.Guide = 10;
        School.Area<Ledger>().Earn(Global.userInfo.UID, "prize", 75, 3);
        Scenes.Load("LC_Hall");
        Tap($"{Gate}/Btn_Exchange");
        Tap("ExChangeUI/Image_Tip/Paper/Btn_Know");
        Assert.Equal(("75", "3"), Totals);
        Tap($"{Gifts}/Slots/1/Btn_CanBuy");
        Tap($"{Pay}/Btn_Sec_2");
        Tap($"{Pay}/Btn_Submit");
        Start.Gate.Pass(Visit);
        WaitFor(() => Totals == ("55", "2"));
        Scenes.All<TipPanel>().Single(static panel => panel.Object.Showing).Yes!.Click();
        Tap("ExChangeUI/MyOrderUI/Paper/Btn_Close");
        Tap($"{Gifts}/Btn_Back");
        PassGate();
        Assert.Equal(("55", 2), (Read(Energy), Global.userInfo.UserZqx));

        Scenes.Load("MainPage");
        WaitFor(Page);
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Places/Room");
        UseRoom("Room/Objs/Bottle");
        WaitFor("Room/Objs/zuzu/levelUpEffect");
        UseRoom("RankPage/gift");
        UseRoom("Room/Objs/Gift");
        WaitFor($"{Gifts}/Slots/1");
        Assert.Equal((("55", "2"), 55, "75"), (Totals, Global.totalScore, Read("RankPage/topBar/txt_selfScore")));
    }

    private void UseRoom(string thing)
    {
        WaitFor(() => Scenes.First<VavarAvur>() is { canClick: true });
        Tap(thing);
    }
}
