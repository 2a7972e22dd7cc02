using System.Numerics;
using SkiaSharp;
using Stage;

namespace Tests.Stage.Effects;

public sealed class ParticlesTest : StageTest
{
    private Particles Swarm => Find("Swarm").Get<Particles>()!;

    [Theory]
    [InlineData("burst='20'", 0.5, 20)]
    [InlineData("burst='20'", 1.1, 0)]
    [InlineData("burst='20' delay='1'", 0.5, 0)]
    [InlineData("burst='20' delay='1'", 1.5, 20)]
    [InlineData("burst='20' most='8'", 0.5, 8)]
    [InlineData("burst='20' playOnShow='false'", 0.5, 0)]
    [InlineData("rate='10' life='5' seconds='1.05'", 3, 10)]
    public void AsManyFlyAsTheFileSays(string settings, double seconds, int flying)
    {
        Show($"<Particles name='Swarm' {settings}/>").Wait(seconds);
        Assert.Equal(flying, Swarm.Count);
    }

    [Theory]
    [InlineData(false, 400)]
    [InlineData(true, 100)]
    public void TheyGoWithTheirObjectUnlessTheyTrail(bool trails, int right)
    {
        var hand = Show($"""
            <Particles name="Swarm" playOnShow="false" life="9" speed="100" direction="0" colours="red red" trails="{trails}"/>
            """);
        Swarm.Emit(1);
        Find("Swarm").At = new Vector2(300, 0);
        hand.Wait(1);
        using var picture = Engine.Screen.Photograph();
        using var pixels = SKBitmap.FromImage(picture);
        Assert.Equal(SKColors.Red, pixels.GetPixel(960 + right, 540));
    }

    [Theory]
    [InlineData("0 10 0", 0.25f, 5)]
    [InlineData("0.5:2 1:4", 0, 2)]
    [InlineData("0.5:2 1:4", 0.75f, 3)]
    [InlineData("7", 2, 7)]
    public void ACurveGoesStraightFromKeyToKey(string curve, float share, float value) =>
        Assert.Equal(value, ValueCurve.Read(curve).At(share));

    [Theory]
    [InlineData("life='1..x'")]
    [InlineData("grow='0:1 2'")]
    [InlineData("colours='sun mud'")]
    public void AWrongSettingIsRefusedWithItsLine(string setting)
    {
        Start(("scenes/test.xml", $"<Scene name='test'>\n<Particles {setting}/></Scene>"));
        Assert.Contains("test.xml(2,", Assert.Single(new ContentCheck(Engine.Library).Mistakes));
    }
}
