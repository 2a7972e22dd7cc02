using System.Numerics;
using SkiaSharp;
using Stage;
using Zuzu;

namespace Tests.Zuzu.UI;

public sealed class FittingTest : SmallPageTest
{
    [Theory]
    [InlineData(false, 512, 256, 513, 256)]
    [InlineData(false, 256, 512, 256, 513)]
    [InlineData(true, 1000, 1000, 1081, 1080)]
    [InlineData(true, 4000, 1000, 1920, 481)]
    public void APictureCoversItsWindowOrFitsTheScreen(bool fits, int width, int height, int newWidth, int newHeight)
    {
        Show($"""<Picture name="Photo"><With><ImageZoom is_F="{fits}"/></With></Picture>""");
        using var photo = new SKBitmap(width, height);
        Get<Picture>("Photo").Art = Art.Decode("photo", photo.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        Get<ImageZoom>("Photo").ReSize();
        Assert.Equal(new(newWidth, newHeight), At("Photo").Size);
    }

    [Theory]
    [InlineData(ScreenShape.Long, 1)]
    [InlineData(ScreenShape.Tablet, 4 / 3f)]
    public void AWorldIsFittedOnceForEachSizeThatItGets(ScreenShape shape, float factor)
    {
        Show("""
            <World name="World" halfHeight="3"><With><CameraScale timeline="@Story"/></With>
              <Timeline name="Story" file="gallery/gift-rocks" loop="true" playOnShow="true"><Object name="Box"/></Timeline>
            </World>
            """, shape);
        var world = Get<global::Stage.World>("World");
        Wait(1);
        Assert.Equal(3 * factor, world.HalfHeight, 0.001f);
        world.HalfHeight = 6;
        Wait(1);
        Assert.Equal(6 * factor, world.HalfHeight, 0.001f);
    }

    [Theory]
    [InlineData(true, 0.85f)]
    [InlineData(false, 1)]
    public void AButtonThatTakesPressesDipsAndComesBack(bool takes, float dip)
    {
        Show($"""<Picture name="Key" size="200,200"><With><Button interactable="{takes}"/></With></Picture>""");
        GlobalFunManager.AddAnim_BtnOnClick(Get<Button>("Key"));
        Tap("Key");
        Wait(0.05);
        Assert.Equal(Matrix3x2.CreateScale(dip) with { Translation = new(960, 540) }, At("Key").World);
        Wait(0.2);
        Assert.Equal(Vector2.One, At("Key").Scale);
    }

    [Theory]
    [InlineData(ScreenShape.Long, 1, 2400)]
    [InlineData(ScreenShape.Tablet, 1.3333f, 1920)]
    public void APageKeepsItsDesignInViewAndMarkedThingsGrowOnATablet(ScreenShape shape, float growth, float width)
    {
        Open("gallery/Keypad", shape);
        Global.isPad = shape == ScreenShape.Tablet;
        Engine.Scenes.Load("gallery/Helpers");
        Wait(0.1);
        Assert.Equal(width, At("Canvas").Size.X, 0.5f);
        Assert.Equal((110 * growth, 8 * growth), (At("Canvas/Shelf/Spinner").Size.X, At("Canvas/Shelf/Bounce/Icon").At.Y));
    }

    [Fact]
    public void LoadingMarksTurnAndCloudsDriftWithinTheirLayer()
    {
        Open("gallery/Helpers");
        var (flips, spinner, clouds) = (At("Canvas/Shelf/Flips"), At("Canvas/Shelf/Spinner"), At("Meadow/Clouds").Children);
        var (turn, first, cloudAt) = (spinner.Turn, flips.Get<gifloading>()!.imgindex, clouds[0].At);
        for (var frame = 0; frame < 8; frame++)
            Visit.Hand.Frame();
        Assert.Equal(flips.Children[(first + 4) % 3], Assert.Single(flips.Children, static picture => picture.Visible));
        Assert.InRange(turn - spinner.Turn, 48, 56);
        Assert.NotEqual(cloudAt.X, clouds[0].At.X);

        At("Canvas/Television").Visible = false; // half a minute of the world on its screen would take longer to draw
        Wait(30);
        Assert.All(clouds, static cloud => Assert.InRange(MathF.Abs(cloud.At.X), 0, 4 + cloud.Extent.X / 2));
        Assert.Equal(At("Canvas/Shelf/Perch").At, At("Canvas/Shelf/Bee").At);
    }

    [Fact]
    public void FiguresRepeatTheirGesturesAndAreHeard()
    {
        Open("gallery/Helpers");
        var sound = Get<SoundSource>("Meadow/Zuzu");
        WaitFor(() => sound.IsPlaying);
        Assert.InRange(sound.Pitch, 0.9f, 1.1f);
        WaitFor(() => Get<Puppet>("Meadow/Zuzu").Clip == "wave");
        WaitFor(() => Get<Puppet>("Meadow/RuVu").Clip == "cheer");
        WaitFor(() => Get<Puppet>("Meadow/Zuzu").Clip == "jump");
        Assert.Equal(0, At("Canvas/Shelf/Wheel").Children[0].WorldTurn, 0.001f);
    }
}
