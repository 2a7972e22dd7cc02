/*
 * Checks that the projector can keep what stands still without showing an old state, and that it
 * leaves out what a page in front covers. The first test compares pixels after each kind of
 * change; the second counts the draws of an object behind a cover.
 */
using System.Numerics;
using SkiaSharp;
using Stage;

namespace Tests.Stage.Draw;

public sealed class BackdropTest : StageTest
{
    [Fact]
    public void WhatStandsStillIsKeptUntilItChanges()
    {
        // a row of white boxes with one in front of them that wanders
        var boxes = string.Concat(Enumerable.Range(0, 30).Select(i => $"""<Picture name="{i}" at="{i * 60 - 900},0" size="40,40"/>"""));
        Show($"""
            <Mask name="Row" size="1900,40">{boxes}</Mask>
            <Picture name="Wanderer" size="40,40" ink="#FF0000"/>
            """);
        using var display = new HeadlessDisplay(1920, 1080);
        var projector = new Projector(Engine, display);
        // Each call moves the wanderer up by one, so that no frame is without a change. The point
        // is given from the middle with y upwards: (-900, 0) is pixel (60, 540).
        SKColor At(float x, float y)
        {
            Find("Wanderer").At += Vector2.UnitY;
            Engine.Frame();
            projector.Draw();
            using var picture = display.BeginFrame().Snapshot();
            using var pixels = SKBitmap.FromImage(picture);
            return pixels.GetPixel((int)x + 960, 540 - (int)y);
        }

        for (var i = 0; i < 50; i++)
            Assert.Equal(SKColors.White, At(-900, 0));
        // After 50 calls the wanderer is at 51 and then 52. It covers 31 to 71 in the first, so 60
        // is red; in the second it begins at 32, so 28, which it crossed earlier, must be black
        // again.
        Assert.Equal((SKColors.Red, SKColors.Black), (At(0, 60), At(0, 28)));

        Find("Row/0").Visible = false;
        Assert.Equal(SKColors.Black, At(-900, 0));
        Find("Row/5").Get<Picture>()!.Ink = SKColors.Blue;
        for (var i = 0; i < 50; i++)
            Assert.Equal(SKColors.Blue, At(-600, 0));
        Find("Row").Size = new(900, 40);
        // The row now reaches 450 to each side, which cuts off box 5 at -600 but keeps box 8 at
        // -420.
        Assert.Equal((SKColors.Black, SKColors.White), (At(-600, 0), At(-420, 0)));
        Engine.Screen.Size = Screen.Phone;
        Assert.Equal(Painter.BarColour, At(-900, 0));
    }

    /// <summary>A page over another one costs only itself.</summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("ink=\"#FFFFFFFE\"", 1)]
    [InlineData("takesHits=\"false\"", 0)]
    [InlineData("size=\"-2,0\"", 0)]
    [InlineData("size=\"-1900,0\"", 1)]
    [InlineData("fit=\"Inside\"", 1)]
    public void WhatCannotBeSeenIsNotDrawn(string cover, int drawn)
    {
        Show($"""<Object name="Behind" size="40,40"/><Picture name="Cover" anchor="stretch" {cover}/>""");
        using var bitmap = new SKBitmap(new SKImageInfo(4, 4));
        bitmap.Erase(SKColors.Green);
        // The cover is opaque, so only the case decides. Stretched with -2 it still hides the 40
        // wide object; with -1900 only 20 are left and the object sticks out.
        Find("Cover").Get<Picture>()!.Art = Art.Decode("green", bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        var behind = Find("Behind").Add<Counted>();
        using var display = new HeadlessDisplay(1920, 1080);
        var projector = new Projector(Engine, display);
        projector.Draw();
        behind.Drawn = 0;
        // A change makes the object due for drawing again; otherwise a count of 0 would prove
        // nothing.
        behind.Opacity = 0.5f;
        projector.Draw();
        Assert.Equal(drawn, behind.Drawn);
    }
}
