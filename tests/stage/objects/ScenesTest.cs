using System.Numerics;
using Stage;

namespace Tests.Stage.Objects;

public sealed class ScenesTest : StageTest
{
    public ScenesTest() => Start(
        ("scenes/one.xml", """<Scene><Object name="Page"><Object name="Radio" tag="Sound"/></Object><Object name="Else"/></Scene>"""),
        ("scenes/two.xml", """<Scene><Object name="Two"/></Scene>"""),
        ("scenes/bad.xml", """<Scene><Nothing/></Scene>"""));

    [Fact]
    public void OfSeveralRequestsTheLastCounts()
    {
        Engine.Scenes.Load("two");
        Engine.Scenes.Load("one");
        Frames(1);
        Assert.Equal("one", Engine.Scenes.Active.Name);
        Assert.Throws<FileNotFoundException>(() => Engine.Scenes.Load("three"));
    }

    [Fact]
    public void WhatIsKeptSurvivesWithItsRoot()
    {
        Engine.Scenes.Load("one");
        Frames(1);
        var radio = Find("Page/Radio");
        radio.KeepAcrossScenes();
        Engine.Scenes.Load("two");
        Frames(1);
        Assert.Same(radio, Engine.Scenes.FindPath("Page/Radio"));
        Assert.Same(radio, Engine.Scenes.Tagged("Sound").Single());
        Assert.Null(Engine.Scenes.FindPath("Else"));
        Assert.True(radio.Showing);
    }

    [Fact]
    public void ASceneThatIsRefusedLeavesTheOldOne()
    {
        Engine.Scenes.Load("one");
        Frames(1);
        Engine.Scenes.Load("bad");
        Frames(2);
        Assert.Equal("one", Engine.Scenes.Active.Name);
        Assert.True(Find("Page").Showing);
        Errors.Clear();
    }

    [Fact]
    public void AnObjectMovesToAnotherParentWithoutLeavingItsPlace()
    {
        Engine.Scenes.Load("one");
        Frames(1);
        var (page, other) = (Find("Page"), Find("Else"));
        (page.At, page.Scale, page.Turn) = (new(100, 50), new(2), 90);
        var radio = Find("Page/Radio");
        radio.At = new(10, 0);
        Assert.Equal(new Vector2(1060, 610), radio.ScreenAt, Near);
        radio.PutUnder(other, keepPlace: true);
        Assert.Equal(new Vector2(1060, 610), radio.ScreenAt, Near);
        Assert.Equal((90, 2), (radio.Turn, radio.Scale.X));
        radio.PutUnder(page);
        Assert.Throws<InvalidOperationException>(() => page.PutUnder(radio));
    }

    [Fact]
    public void WhatIsScaledAwayTakesNoTouch()
    {
        var button = Engine.Scenes.Make("Button");
        button.Size = new(400);
        button.Add<Picture>();
        Assert.Same(button, Engine.Painter.Hit(new(960, 540)));
        button.Scale = Vector2.Zero;
        Assert.Null(Engine.Painter.Hit(new(960, 540)));
        Assert.Null(Engine.Painter.Hit(new(10, 10)));
    }

    [Fact]
    public void APortraitPageHasAnUprightScreen()
    {
        var page = Engine.Scenes.Make("Page");
        (page.AnchorMin, page.AnchorMax) = (Vector2.Zero, Vector2.One);
        var corner = new SceneObject("Corner") { AnchorMin = Vector2.One, AnchorMax = Vector2.One };
        page.AddChild(corner);
        Assert.Equal(new(1920, 1080), corner.ScreenAt);
        foreach (var upright in new[] { Screen.Phone, Screen.Sheet })
        {
            Engine.Screen.Size = upright;
            Assert.Equal((upright, upright), (page.Extent, corner.ScreenAt));
        }
        Engine.Screen.Size = Engine.Screen.Landscape;
        Assert.Equal(new(1920, 1080), corner.ScreenAt);
    }

    private static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.01f;
}
