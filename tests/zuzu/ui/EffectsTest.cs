using SkiaSharp;
using Stage;
using Zuzu;

namespace Tests.Zuzu.UI;

public sealed class EffectsTest : SmallPageTest
{
    private const string Stripes =
        """<Picture anchor="stretch" ink="red"/><Picture size="20,1080"/><Picture at="-900,0" size="20,1080"/>""";

    [Theory]
    [InlineData(960, 540)]
    [InlineData(960, 700)]
    public void ARippleBendsOnlyItsRingAndLeavesNothingBehind(int width, int height)
    {
        Show(Stripes + """<WaterWaveEffect name="Waves" visible="false"/>""");
        using var calm = Look(width, height);
        At("Waves").Visible = true;
        Get<WaterWaveEffect>("Waves").ClickPoint(new(0.6f, 0.5f));
        Wait(0.6);
        using var bent = Look(width, height);
        Assert.Equal((true, false), (Differ(calm, bent, 485), Differ(calm, bent, 35)));
        Assert.Equal(new(960, 540), Engine.Painter.ToScreen(new(width / 2, height / 2)));
        At("Waves").Visible = false;
        using var after = Look(width, height);
        Assert.Equal(calm.Pixels, after.Pixels);

        static bool Differ(SKBitmap a, SKBitmap b, int x) =>
            Enumerable.Range(0, a.Height).Any(y => a.GetPixel(x, y) != b.GetPixel(x, y));
    }

    [Theory]
    [InlineData("bumpMap='ui/bumps'", "#4C4C4C")]
    [InlineData("", "#FF0000")]
    [InlineData("bumpMap='ui/bumps' shader='none'", "#FF0000")]
    public void ColourGoesOnlyWithAPatternAndAShader(string settings, string colour)
    {
        Show(Stripes + $"<ColorAdjustEffect saturation='0' {settings}/>");
        using var seen = Look(480, 270);
        Assert.InRange(seen.GetPixel(400, 100).Green - SKColor.Parse(colour).Green, 0, 1);
    }

    [Fact]
    public void AnEffectOnOnePictureLeavesTheRestAlone()
    {
        Show("""
            <Picture anchor="stretch" ink="red"/>
            <Picture name="Spot" size="400,400" ink="red"><With><ColorAdjustEffect only="@" saturation="0" bumpMap="ui/bumps"/></With></Picture>
            """);
        using var seen = Look(480, 270);
        Assert.Equal(SKColors.Red, seen.GetPixel(400, 100));
        Assert.InRange(seen.GetPixel(240, 135).Green, 0x4B, 0x4D);
        Get<ColorAdjustEffect>("Spot").Enabled = false;
        using var after = Look(480, 270);
        Assert.Equal(SKColors.Red, after.GetPixel(240, 135));
    }

    [Theory]
    [InlineData("Global", "Horizontal", "light dark dark light")]
    [InlineData("Global", "DiagonalLeftToRight", "light light dark dark")]
    [InlineData("Local", "DiagonalLeftToRight", "light middle dark middle")]
    [InlineData("Local", "DiagonalRightToLeft", "dark middle light middle")]
    public void AGradientColoursTheCornersClockwise(string mode, string direction, string corners)
    {
        Show($"""<Picture size="400,400"><With><C_Gradient gradientMode="{mode}" gradientDir="{direction}"/></With></Picture>""");
        using var seen = Look();
        SKColor[] colours =
            [seen.GetPixel(765, 345), seen.GetPixel(1155, 345), seen.GetPixel(1155, 735), seen.GetPixel(765, 735)];
        Assert.Equal(corners, string.Join(' ',
            colours.Select(colour => colour.Red switch { > 230 => "light", < 25 => "dark", _ => "middle" })));
    }

    [Fact]
    public void ASweepIsShorterThanItsPeriodAndParticlesRestInRealTime()
    {
        Show("""
            <Picture name="Coin" art="ui/coin"><With><Shine/><ImageFlashEffect material="@" duration="4" interval="3"/></With></Picture>
            <Particles name="Snow" rate="5"><With><IntervalPlayEffect/></With></Particles>
            """);
        Assert.Equal((4, 0.5), (Get<Shine>("Coin").Seconds, Get<Shine>("Coin").Pause));
        Engine.Clock.Scale = 0;
        Wait(3.1);
        Assert.False(Get<Particles>("Snow").Playing);
        Wait(5);
        Assert.True(Get<Particles>("Snow").Playing);
    }
}
