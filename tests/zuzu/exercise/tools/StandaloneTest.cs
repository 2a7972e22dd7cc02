using System.Numerics;
using SkiaSharp;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>The small exercises and tools that need no lesson, each played on its page of the gallery.</summary>
public sealed class StandaloneTest : AbacusTest
{
    [Fact]
    public void AKeypadFillsTheFieldThatWasTappedWithTwoDigits()
    {
        OpenPage("NumPad");
        Tap("NumPad/7");
        Tap("Paper/3");
        foreach (var key in new[] { "1", "2", "3", "Delete", "0" })
            Tap($"NumPad/{key}");
        Tap("Paper/1");
        Tap("NumPad/Delete");
        Assert.Equal(["", "", "10"], Find("Paper").All<Field>().Select(static field => field.Text));
        Assert.Equal(("ui/box-selected", "ui/box"), (Get<Picture>("Paper/1").Art!.Name, Get<Picture>("Paper/3").Art!.Name));
    }

    [Fact]
    public void ThreePairsOfSumsLeadToThanksAndHome()
    {
        OpenPage("OkButton");
        Fill("OkButton/First/Answer", "8");
        Fill("OkButton/Second/Answer", "18");
        Fill("OkButton/Second/Answer", "");
        Tap("OkButton/Ok");
        Assert.Equal(("3", true), (Read("OkButton/First/Right"), Sees("OkButton/Zuzu")));
        Assert.Equal(SKColors.White, Get<Picture>("OkButton/First/Answer").Ink);
        Assert.NotEqual(SKColors.White, Get<Picture>("OkButton/Second/Answer").Ink);
        foreach (var (first, second) in new[] { ("8", "18"), ("9", "19"), ("8", "18") })
            Solve("OkButton", ("First/Answer", first), ("Second/Answer", second));
        Arrive("PlayVideo");
        Tap("Thanks/Home");
        Arrive("MainPage");
        Wait(2);
    }

    [Fact]
    public void BothEndsOfTwoThingsAreRead()
    {
        OpenPage("BagOk");
        Solve("BagOk", ("First", "5"), ("Second", "14"));
        Assert.Equal((0, true), (Get<BagOk>("BagOk").state, Sees("BagOk/Zuzu")));
        Tap("BagOk/Hint");
        WaitFor("BagOk/Hand/Finger");
        Solve("BagOk", ("Second", "15"));
        Solve("BagOk", ("First", "6"), ("Second", "16"));
        Assert.Equal("Thx", Scenes.Active.Name);
    }

    [Fact]
    public void FourReadingsChaseTheMonsterAway()
    {
        OpenPage("ChaOk");
        var (health, monster) = (Get<Slider>("ChaOk/Health"), Get<Animator>("ChaOk/Monster"));
        Solve("ChaOk", ("First", "5"));
        Assert.Equal((0.75f, "MonsterHit"), (health.Value, monster.State));
        Solve("ChaOk", ("First", "5"), ("Second", "12"));
        Photograph("ruler-ends");
        Solve("ChaOk", ("First", "12"), ("Second", "5"));
        Assert.Equal(0.5f, health.Value);
        Solve("ChaOk", ("Length/Answer", "10"));
        Assert.Equal((0.25f, "18"), (health.Value, Read("ChaOk/Length/Left")));
        Solve("ChaOk", ("Length/Answer", "12"));
        WaitFor("ChaOk/Monster/Winner");
        Wait(0.5);
        Photograph("ruler-won");
        Assert.False(Sees("ChaOk/Health"));
    }

    [Fact]
    public void AHintAfterTheRightLengthBringsTheNextPictureButNotTheNextStep()
    {
        OpenPage("ChaOk");
        Solve("ChaOk", ("First", "5"));
        Solve("ChaOk", ("First", "12"), ("Second", "5"));
        Fill("ChaOk/Length/Answer", "10");
        Tap("ChaOk/Hint");
        Assert.Equal(("18", 2), (Read("ChaOk/Length/Left"), Get<ChaOk>("ChaOk").state));
    }

    [Fact]
    public void ACardIsTakenOnlyOnceItHasLanded()
    {
        const string card = "CardControl/CardGroup/CardAnim/Image";
        OpenInLesson("gallery/exercises/CardControl");
        Tap("Gift");
        Wait(0.9);
        Tap(card);
        Assert.Equal(("Sprites/CardSprites/Card_1", true), (Get<Picture>(card).Art!.Name, Sees(card)));
        Wait(0.5);
        Photograph("card");
        Tap(card);
        WaitFor("Story/Zuzu");
        Assert.False(Sees("CardControl"));
    }

    [Fact]
    public void EachShowingBringsTheNextPanelAndThenNone()
    {
        OpenPage("ShowGamePart");
        foreach (var panel in new[] { "1", "2", "3", null })
        {
            Assert.Equal(panel, Find("Story/Steps").Children.SingleOrDefault(static each => each.Showing)?.Name);
            Tap("Next");
            Wait(0.3);
        }
    }

    [Fact]
    public void RuVuMovesTheDemonstrationOnOnce()
    {
        OpenPage("RuvuClick");
        Tap("Touch");
        Assert.Equal((1, false, false, true), (ToolKit.state, Sees("Touch"), Sees("Waiting"), Sees("Glad")));
    }

    [Fact]
    public void LinesGrowToTheirEnds()
    {
        OpenPage("Lines");
        Assert.False(Sees("Grows"));
        Tap("Rabbit");
        Tap("Monkey");
        Wait(1.2);
        Photograph("lines");
        Assert.True(Sees("Grows/Dot"));
        Wait(0.6);
        Assert.Equal((Find("Ends/Carrot").WorldAt, SKColors.Lime, false), (Get<Line>("Grows")[1], Get<Line>("Grows").Ink, Sees("Grows/Dot")));
        Assert.Equal([Find("Ends/Monkey").WorldAt, Find("Ends/Banana").WorldAt], Get<Line>("Drawn").Points);
    }

    [Fact]
    public void ANewStrokeReplacesTheOldOne()
    {
        OpenPage("Painter");
        Visit.Hand.Stroke([new(400, 300), new(900, 700), new(1300, 300)]);
        Assert.Equal(new Vector2(400, 300), Find("Painter").All<Line>()[1][0]);
        Visit.Hand.Drag(new Vector2(500, 500), new Vector2(600, 500));
        var line = Assert.Single(Find("Painter").All<Line>());
        Assert.True(Vector2.Distance(line[0], new(500, 500)) < 0.1f && Vector2.Distance(line[^1], new(600, 500)) < 0.1f);
    }

    [Fact]
    public void ARodAsksForOneNumberAfterAnother()
    {
        OpenPage("NimboMathsBead");
        foreach (var beads in new[] { "down0^ down2^", "up0v", "up0v down2^" })
        {
            Assert.False(Sees("Questions/Done"));
            Wait(2);
            Push("Questions/Rod", beads);
        }
        WaitFor("Questions/Done");
    }

    [Fact]
    public void ANumberOnARodClosesTheWindow()
    {
        OpenPage("Canvas_Part5_2_old");
        MyTurn();
        Push("Canvas_Part5_2_old/SuanPanGroup/SuanPanManager", "up0v down0^ down1-");
        Submit();
        WaitFor(() => Find("Canvas_Part5_2_old/UI_ThisScene/ImageDoor").At == Find("Canvas_Part5_2_old/UI_ThisScene/ImageWindow").At);
    }

    [Fact]
    public void WrongAnswersAreReadAsTheyWereWritten()
    {
        var answers = new WrongAnswers();
        Assert.Equal("""{"wrong_answers_list":[]}""", answers.convertToJson());
        answers.addWrongAnswer("3", "拨动算盘", "7");
        Assert.Equal([new("3", "拨动算盘", "7")], new WrongAnswers(answers.convertToJson()).m_WrongAnswersList.wrong_answers_list);
    }

    private void OpenPage(string name)
    {
        Open($"gallery/exercises/{name}");
        Wait(0.1);
    }

    private void Solve(string exercise, params (string Field, string Digits)[] answers)
    {
        foreach (var (field, digits) in answers)
            Fill($"{exercise}/{field}", digits);
        Tap($"{exercise}/Ok");
    }

    private void Fill(string field, string digits)
    {
        Tap(field);
        Visit.Hand.Press(Key.Backspace);
        Visit.Hand.Press(Key.Backspace);
        Type(digits);
    }
}
