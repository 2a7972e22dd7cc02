using SkiaSharp;
using Stage;

namespace Tests.Stage.Draw;

/// <summary>Cannot be drawn.</summary>
public sealed class Ghost : Visual
{
    protected internal override void Draw(SKCanvas canvas, System.Numerics.Vector2 size, float opacity)
    {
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
        Assert.Equal(new SKColor(77, 77, 77), Middle());
        Find("A").Get<Picture>()!.Grey = false;
        Assert.Equal(SKColors.Red, Middle());
    }

    [Fact]
    public void WhatCannotBeDrawnLeavesTheOthersInTheirPlaces()
    {
        Show("""<Picture size="200,200"/><Ghost size="9,9"/><Picture size="100,100" ink="#FF0000"/>""");
        for (var i = 0; i < 2; i++)
            Assert.Equal(SKColors.Red, Middle());
        Assert.All(Errors, error => Assert.Equal("ghost", error.Message));
        Errors.Clear();
    }

    private SKColor Middle()
    {
        using var photograph = Engine.Screen.Photograph();
        using var pixels = SKBitmap.FromImage(photograph);
        return pixels.GetPixel(960, 540);
    }
}
