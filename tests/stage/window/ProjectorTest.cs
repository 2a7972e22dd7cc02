using SkiaSharp;
using Stage;

namespace Tests.Stage.Window;

public sealed class ProjectorTest : StageTest
{
    [Fact]
    public void WhatPeopleDoInAWindowReachesTheApp()
    {
        Show("""
            <Picture name="Sheet" at="-480,270" size="200,100"><With><Button/></With></Picture>
            <Picture name="Name" at="480,-270" size="200,100"><With><Field label="@Text"/></With><Label name="Text"/></Picture>
            """);
        var presses = 0;
        Find("Sheet").Get<Button>()!.Clicked.Add(() => presses++);

        // half the screen's size, with bars of 30 pixels above and below
        using var display = new HeadlessDisplay(960, 600);
        var projector = new Projector(Engine, display);
        projector.Draw();
        void Tap(float x, float y)
        {
            display.Put(new(InputKind.PointerDown) { X = x, Y = y });
            display.Put(new(InputKind.PointerUp) { X = x, Y = y });
            projector.TakeInput();
            Engine.Frame();
        }

        Tap(240, 165);
        Tap(240, 20);
        Assert.Equal((1, null), (presses, display.Caret));

        Tap(720, 435);
        projector.TakeInput();
        Assert.Equal(new SKRectI(670, 410, 770, 460), display.Caret);
        display.Put(new(InputKind.Text) { Text = "小满" });
        projector.TakeInput();
        Assert.Equal("小满", Find("Name").Get<Field>()!.Text);

        display.Put(new(InputKind.Quit));
        projector.Run();
        Assert.True(Engine.Quitting);
    }
}
