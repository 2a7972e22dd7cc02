using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The gallery's pages that are put together from the game kit, played as a child does.</summary>
public sealed class KitPagesTest : AppTest
{
    private const string Hero = "Lawn/Room/Zuzu", Dialog = "ItemDialog(Clone)/Panel_Result";

    private static Player Player => GameManager.Instance!.Player!;

    [Fact]
    public void TheGardenIsWonAlongThePath()
    {
        Open("gallery/Garden");
        Assert.False(Sees("Lawn/Flag"));
        foreach (var stop in "Coin 1,Coin 2,Star 1,Coin 3,Coin 4,Star 2,Coin 5,Coin 6,Star 3".Split(','))
            SteerTo($"Lawn/{stop}", until: () => !Sees($"Lawn/{stop}"));
        SteerTo("Lawn/Flag", until: () => LevelManager.Instance!.IsLevelFinished);
        WaitFor("Won");

        Assert.Equal(("6", 3, 3, 1f), (Read("Coins/Number"), Lit("Status/Stars"), Lit("Status/Lives"), Player.Health));
        Tap("Won/Panel_Result/btnApply");
        WaitFor("Lawn/Star 1");
        Wait(0.1);
        Assert.Equal(("0", 0, 6), (Read("Coins/Number"), Lit("Status/Stars"), Player.Coins));
    }

    [Fact]
    public void TheGardenIsLostInTheThorns()
    {
        Open("gallery/Garden");
        SteerTo("Lawn/Thorns 1", until: () => Player.Health < 1);
        Wait(0.1);
        Assert.Equal(0.75f, Get<Picture>("Status/Health/Fill").Amount);
        WaitFor($"{Hero}/Ouch");
        Assert.Equal((2, 1f), (Lit("Status/Lives"), Player.Health));

        WaitFor("Lost");
        Assert.Equal((0, false, false), (Lit("Status/Lives"), Sees("Won"), LevelManager.Instance!.IsLevelRunning));
        Tap("Lost/Panel_Result/btnApply");
        Wait(1);
        Assert.Equal((3, false), (Lit("Status/Lives"), Sees("Lost")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APauseEndsWithItsDialogAlsoWhenAnotherMessageTakesItsPlace(bool isReplaced)
    {
        Open("gallery/Garden");
        Wait(0.1);
        LevelManager.Instance!.PauseLevel();
        Wait(0.3);
        Assert.Equal(0, Visit.App.Engine.Clock.Scale);
        if (isReplaced)
            ShowTip.Instance.ShowPanelMessage("当前网络不佳", null, "提示信息", "知道了");
        else
            ShowTip.Instance.OpenMessage!.Yes!.Click();
        Assert.Equal((1.0, true), (Visit.App.Engine.Clock.Scale, LevelManager.Instance.IsLevelRunning));
    }

    [Fact]
    public void AFriendIsBoughtAndStillThereAfterARestart()
    {
        Open("gallery/Shop");
        Tap("Bag");
        Assert.False(Get<Button>("Next").Interactable);
        Tap("Bag");
        Tap("Bag");
        Tap("Next");
        Tap($"{Dialog}/btnApply");
        Assert.StartsWith("“RuVu”来啦", Read($"{Dialog}/Content"));
        Assert.True(Get<SoundSource>("ItemDialog(Clone)").IsPlaying);
        Tap($"{Dialog}/btnApply");
        WaitFor(() => Read("Coins/Number") == "5");
        Assert.Equal([false, false, true, true], Locks("Friends"));

        StartAgain();
        Wait(0.1);
        Assert.Equal("5", Read("Coins/Number"));
        Assert.Equal([false, false, true, true], Locks("Friends"));
    }

    [Fact]
    public void TheChildsGameAndStoreStayAsTheyWere()
    {
        Open("gallery");
        ZuzuApp.Preferences.Set("UID", "7");
        Visit.App.Engine.Library.Template("GameScope_New").Copy();
        var game = GameManager.Instance!;
        game.Player!.Coins = 3;
        game.Player.UpdatePreferences();
        PreferencesFactory.Save();
        var stored = File.ReadAllText(Global.filePath);

        Visit.App.Engine.Scenes.Load("gallery/Shop");
        Tap("Bag");
        Tap("Draw");
        Tap($"{Dialog}/btnApply");
        Assert.Equal(2, Locks("Treasures").Count(locked => locked));
        Tap("Page/Back");
        WaitFor("List/Cards");
        PreferencesFactory.Save();

        Assert.Equal((game, 3, stored), (GameManager.Instance!, Player.Coins, File.ReadAllText(Global.filePath)));
    }

    [Fact]
    public void WhatIsShownFollowsTheChoiceOfEachKind()
    {
        Open("gallery/Items");
        Wait(0.1);
        foreach (var (kind, name, place) in new[] { ("World", "夜晚", -100), ("Level", "香蕉林", -70), ("Player", "小红", -80),
            ("Character", "RuVu", -90) })
        {
            Find($"{kind}/Choices").Children[1].Name = "Second";
            Tap($"{kind}/Choices/Second");
            Assert.Equal((name, place), (Read($"{kind}/Name"), Find($"{kind}/Window/Thing").At.X));
            Assert.Equal([false, true], Find($"{kind}/Window/Figure").Children.Select(figure => figure.Visible));
        }
    }

    [Fact]
    public void ActionsLightTheLampsOfConditions()
    {
        Open("gallery/Rules");
        Wait(0.1);
        Assert.Equal("Lives,Level open,First,Half,World coins,For coins,For playing", Lamps());
        foreach (var deed in "Coins Coins Coins Coins Points Points Hurt Life Fill Star Monkey".Split(' '))
            Tap($"Deeds/{deed}");
        Wait(15);

        Assert.Equal("Coins,Score,Health,Level coins,Level score,Level open,First,Full,World coins,World score,For coins,For playing,Enough,Open", Lamps());
        Assert.Equal(("40%", 3, false),
            (Read("Progress/Percent"), Lit("Status/Stars"), Get<Button>("Deeds/Monkey").Interactable));

        string Lamps() => string.Join(',',
            Find("Board/Lamps").Children.Where(lamp => lamp.Find("On")!.Visible).Select(lamp => lamp.Name));
    }

    [Theory]
    [InlineData("Flag", "Won")]
    [InlineData("Fire", "Lost")]
    public void TheOlderCollidersHaveTheirEffects(string last, string end)
    {
        Open("gallery/Colliders");
        Wait(0.1);
        foreach (var spot in new[] { "Coin", "Gem", "Star", "Thorns", last })
        {
            var place = Find($"Spots/{spot}").ScreenAt;
            Visit.Hand.Stroke([Find("Ball").ScreenAt, place with { Y = 230 }, place, place with { Y = 230 }], 0.2);
            Wait(0.6);
        }
        Assert.Equal(("1", "10", "10", "10"),
            (Read("Coins/Number"), Read("Numbers/Score/Number"), Read("Numbers/Best/Number"), Read("Numbers/Level best/Number")));
        Assert.Equal((1, 0.75f, true, true),
            (Lit("Status/Stars"), Player.Health, Sees(end), LevelManager.Instance!.IsLevelFinished));
    }

    private int Lit(string row) => Find(row).Children.Count(icon => icon.Find("On")!.Visible);

    private bool[] Locks(string row) => [.. Find(row).Children.Select(card => card.Find("Lock")!.Visible)];

    /// <summary>Keeps the stick pushed towards something.</summary>
    private void SteerTo(string goal, Func<bool> until)
    {
        Wait(0.1);
        var (input, middle) = (Visit.App.Engine.Input, Find("Stick").ScreenAt);
        input.Down(1, middle);
        WaitFor(() =>
        {
            input.Move(1, middle + 60 * Vector2.Normalize(Find(goal).ScreenAt - Find(Hero).ScreenAt));
            return until();
        });
        input.Up(1, middle);
    }
}
