/*
 * Checks the colours of pictures on the screen: ink with and without art, grey, an object that
 * fails to draw, and a big picture that can partly be seen through. The tests change a picture and
 * read pixels of a photograph, through Middle where one point is enough. Ghost is the object that
 * fails, placed in a scene by its name.
 */
using SkiaSharp;
using Stage;

namespace Tests.Stage.Draw;

/// <summary>Cannot be drawn.</summary>
public sealed class Ghost : Visual
{
    protected internal override void Draw(SKCanvas canvas, System.Numerics.Vector2 size, float opacity)
    {
        // Saves and shifts the canvas and then throws without restoring it, so whoever calls has
        // to put the canvas back, or what follows is drawn 500 off.
        canvas.Save();
        canvas.Translate(500, 500);
        throw new InvalidOperationException("ghost");
    }
}

public sealed class PictureTest : StageTest
{
    [Fact]
    public void ItsColourStaysWhateverItShows()
    {
        Show("""<Picture name="A" size="100,100" ink="#FF0000"/>""");
        var picture = Find("A").Get<Picture>()!;
        using var paper = new SKBitmap(10, 10);
        paper.Erase(SKColors.White);
        var white = Art.Decode("white", paper.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        // Goes from art to none and back, so that a change in either direction would show if it
        // lost the ink.
        foreach (var art in new[] { white, null, white })
        {
            picture.Art = art;
            Assert.Equal(SKColors.Red, Middle());
        }
    }

    [Fact]
    public void GreyTakesItsColoursAwayAndGivesThemBack()
    {
        Show("""<Picture name="A" size="100,100" ink="#FF0000" grey="true"/>""");
        // Red counts for about three tenths of the brightness, and 0.3 times 255 is 77 when
        // rounded up.
        Assert.Equal(new SKColor(77, 77, 77), Middle());
        Find("A").Get<Picture>()!.Grey = false;
        Assert.Equal(SKColors.Red, Middle());
    }

    [Fact]
    public void WhatCannotBeDrawnLeavesTheOthersInTheirPlaces()
    {
        // The last picture is drawn after the ghost, so the middle is red only if it was neither
        // skipped nor shifted.
        Show("""<Picture size="200,200"/><Ghost size="9,9"/><Picture size="100,100" ink="#FF0000"/>""");
        for (var i = 0; i < 2; i++)
            Assert.Equal(SKColors.Red, Middle());
        Assert.All(Errors, error => Assert.Equal("ghost", error.Message));
        // Errors that are left would fail the test when StageTest is disposed.
        Errors.Clear();
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0.7f, 0)]
    [InlineData(1.9f, 0)]
    [InlineData(0.7f, 10)]
    public void ABigPictureShowsWhatIsBehindItOnlyWhereItCanBeSeenThrough(float scale, float turn)
    {
        // a soft moon over a wall that begins where a piece does
        using var paper = new SKBitmap(1000, 600);
        // The edge of the moon fades out, which gives half clear pixels, while the wall is opaque
        // up to its border.
        using (var canvas = new SKCanvas(paper))
        using (var wall = new SKPaint { Color = SKColors.Yellow })
        using (var soft = new SKPaint { Color = SKColors.Red, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9) })
        {
            canvas.DrawCircle(300, 200, 120, soft);
            canvas.DrawRect(160, 320, 840, 280, wall);
        }
        using var picture = SKImage.FromBitmap(paper);
        Show($"""<Picture name="Sky" size="1920,1080" ink="#0000FF"/><Picture name="Wall" at="10.3,-20.6" scale="{scale}" turn="{turn}"/>""");
        Find("Wall").Get<Picture>()!.Art = Art.Decode("wall", picture.Encode().ToArray());

        // Skia draws the same scene in one go as the measure. In the scene y goes up and turns go
        // the other way round, hence 540 + 20.6 and the minus before turn; -500 and -300 put the
        // picture's middle on its place.
        using var expected = new SKBitmap(1920, 1080);
        using (var canvas = new SKCanvas(expected))
        using (var brush = new SKPaint { IsAntialias = turn != 0 })
        {
            canvas.Clear(SKColors.Blue);
            canvas.Translate(960 + 10.3f, 540 + 20.6f);
            canvas.RotateDegrees(-turn);
            canvas.Scale(scale);
            canvas.DrawImage(picture, -500, -300, new SKSamplingOptions(SKFilterMode.Linear), brush);
        }
        using var photograph = SKBitmap.FromImage(Engine.Screen.Photograph());
        // The worst pixel of the whole screen counts, and it may be off by 20 of 255. The index
        // runs row by row: 1921 is the pixel (1, 1).
        Assert.InRange(Enumerable.Range(0, 1920 * 1080).Max(i => Difference(expected, photograph, i % 1920, i / 1920)), 0, 20);
    }

    /// <summary>
    /// Gives the largest gap among red, green and blue, so that a fault in one colour is not
    /// averaged away; alpha is not compared.
    /// </summary>
    private static int Difference(SKBitmap one, SKBitmap other, int x, int y)
    {
        var (a, b) = (one.GetPixel(x, y), other.GetPixel(x, y));
        return Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));
    }

    /// <summary>
    /// Reads the point where an object at (0, 0) has its middle. The tests call it right after a
    /// change, with no frame in between.
    /// </summary>
    private SKColor Middle()
    {
        using var photograph = Engine.Screen.Photograph();
        using var pixels = SKBitmap.FromImage(photograph);
        return pixels.GetPixel(960, 540);
    }
}
