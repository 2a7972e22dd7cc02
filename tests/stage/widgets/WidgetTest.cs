using System.Numerics;
using Stage;

namespace Tests.Stage.Widgets;

public sealed class WidgetTest : StageTest
{
    [Fact]
    public void AButtonSinksAtOnceAndStillClicksAtItsUpperEdge()
    {
        Show("""<Picture name="A" size="200,200"><With><Button/></With></Picture>""");
        var button = Find("A");
        var clicks = 0;
        button.Get<Button>()!.Clicked.Add(() =>
        {
            clicks++;
            Assert.Same(button, Engine.Input.Selected);
        });
        var edge = new Vector2(960, 639);
        var top = new Vector2(0, 100);

        Engine.Input.Down(1, edge);
        Assert.True(button.ToScreen(top).Y < 630);
        Frames(1);
        Engine.Input.Up(1, edge);
        Frames(60);

        Assert.Equal(1, clicks);
        Assert.Equal(640, button.ToScreen(top).Y);
    }

    [Fact]
    public void WhatIsDraggedIsNotFlat()
    {
        Show("""<Picture name="A" size="200,200"><With><Button/><Draggable/></With></Picture>""");
        Engine.Input.Down(1, new(960, 540));
        Frames(1);
        Assert.NotEqual(Vector2.One, Find("A").Squash);
        Engine.Input.Move(1, new(960, 700));
        Frames(60);
        Assert.Equal(Vector2.One, Find("A").Squash);
    }

    [Fact]
    public void APanelClosesAlsoWhenWhoeverOpenedItIsGone()
    {
        var hand = Show("""<Picture name="Card" size="10,10"/><Picture name="Panel" size="300,300"><With><Button/></With></Picture>""");
        Engine.Run(Find("Card").Get<Picture>(), Find("Panel"), static panel => panel.Get<Button>()!.Clicked.Add(panel.Remove));
        Find("Card").RemoveNow();
        hand.Tap("Panel");
        Assert.Null(Engine.Scenes.FindPath("Panel"));
    }

    [Fact]
    public void ADisabledButtonIsDeafAlsoToCode()
    {
        var hand = Show("""<Picture name="A" size="200,200"><With><Button interactable="false"/></With></Picture>""");
        var clicks = 0;
        var button = Find("A").Get<Button>()!;
        button.Clicked.Add(() => clicks++);
        hand.Tap("A");
        button.Object.Send(PointerKind.Click);
        button.Click();
        Assert.Equal(0, clicks);

        button.Interactable = true;
        button.Object.Send(PointerKind.Click);
        hand.Press(Key.Enter);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void OfAGroupOneToggleIsOnAndAllTellWhatHappened()
    {
        var hand = Show("""
            <ToggleGroup name="Group">
              <Picture name="A" size="99,99" at="-200,0"><With><Toggle group="@/Group" isOn="true"/></With></Picture>
              <Picture name="B" size="99,99"><With><Toggle group="@/Group" mark="@Tick"/></With><Picture name="Tick" size="9,9"/></Picture>
            </ToggleGroup>
            """);
        var told = new List<string>();
        foreach (var toggle in Find("Group").All<Toggle>())
            toggle.Changed.Add(on => told.Add($"{toggle.Object.Name} {on}"));

        hand.Tap("Group/B");
        hand.Tap("Group/B");
        Assert.True(Find("Group/B/Tick").Visible);
        Find("Group/A").Get<Toggle>()!.IsOn = true;

        Assert.Equal(["A False", "B True", "B False", "A True"], told);
        Assert.Equal("A", Find("Group").Get<ToggleGroup>()!.On!.Object.Name);
    }

    [Theory]
    [InlineData(2.6f, 3)]
    [InlineData(99, 10)]
    [InlineData(float.NaN, 0)]
    public void ASliderKeepsToWhatItCanStandFor(float given, float kept)
    {
        Show(Volume);
        var slider = Find("Volume").Get<Slider>()!;
        slider.Value = 5;
        slider.Value = given;
        Assert.Equal(kept, slider.Value);
        Assert.Equal(460 + 40 + kept * 92, Find("Volume/Knob").ScreenAt.X, 0.01);
    }

    [Fact]
    public void ASliderFollowsTheFinger()
    {
        var hand = Show(Volume);
        var told = new List<float>();
        Find("Volume").Get<Slider>()!.Changed.Add(told.Add);
        hand.Drag("Volume/Knob", new Vector2(92 * 3, 50));
        Assert.Equal([1, 2, 3], told);
    }

    private const string Volume = """
        <Picture name="Volume" size="1000,80"><With><Slider handle="@Knob" max="10" whole="true"/></With><Picture name="Knob" size="80,80"/></Picture>
        """;

    [Fact]
    public void AFieldTakesWhatFitsAndTellsWhenItIsDone()
    {
        var hand = Show("""
            <Picture name="Field" size="200,100">
              <With><Field label="@Text" hint="@Hint" limit="2"/></With>
              <Label name="Text"/><Label name="Hint" text="?"/>
            </Picture>
            <Picture name="Else" at="0,300" size="200,100"/>
            """);
        var field = Find("Field").Get<Field>()!;
        var told = new List<string>();
        field.Changed.Add(text => told.Add(text));
        field.Ended.Add(text => told.Add("ended " + text));

        hand.Type("9");
        hand.Tap("Field");
        hand.Type("123");
        field.Erase();
        Assert.Equal("1", Find("Field/Text").Get<Label>()!.Text);
        hand.Tap("Else");
        field.Text = "";

        Assert.Equal(["1", "12", "1", "ended 1", ""], told);
        Assert.True(Find("Field/Hint").Visible);
    }
}
