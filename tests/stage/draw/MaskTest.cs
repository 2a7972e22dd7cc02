/*
 * Checks with two nested masks that a mask cuts what is drawn and what can be pressed alike, and
 * that a disabled one cuts neither.
 */
using System.Numerics;
using SkiaSharp;
using Stage;

namespace Tests.Stage.Draw;

public sealed class MaskTest : StageTest
{
    [Fact]
    public void OnlyMasksInUseCut()
    {
        Show("""
            <Mask name="Outer" size="100,100">
              <Mask name="Inner" size="300,300"><Picture name="Wide" size="400,400"/></Mask>
            </Mask>
            """);
        // Outer reaches 50 from the middle, Inner 150 and the picture 200. So 90 is cut by Outer
        // alone and appears when that is disabled, while 160 stays cut by Inner.
        Assert.Equal((false, false), (IsSeen(90), IsSeen(160)));
        Find("Outer").Get<Mask>()!.Enabled = false;
        Assert.Equal((true, false), (IsSeen(90), IsSeen(160)));

        // where it is drawn, it can be pressed
        bool IsSeen(int right)
        {
            using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
            Engine.Painter.Paint(surface, 1920, 1080);
            using var picture = surface.Snapshot();
            using var pixels = SKBitmap.FromImage(picture);
            var drawn = pixels.GetPixel(960 + right, 540) == SKColors.White;
            Assert.Equal(drawn, Engine.Painter.Hit(new Vector2(960 + right, 540)) != null);
            return drawn;
        }
    }
}
