using Stage;

namespace Zuzu;

/// <summary>The last seconds of a run: a banner, then each child of the object for a second.</summary>
public sealed class EndCountdown : Component
{
    private const double BannerSeconds = 2;
    private const double FadeSeconds = 0.5;

    [Child("")] private Group[] numbers = null!;

    private Sequence? counting;

    [Stored]
    public SceneObject Banner { get; set; } = null!;

    /// <summary>What a child reads that is home and only waits for the others.</summary>
    [Stored]
    public SceneObject? HomeBanner { get; set; }

    /// <summary>Counts down in game time.</summary>
    public void Play(Action then, bool isHome = false)
    {
        Tell(isHome);
        counting = new Sequence(Object).Pause(BannerSeconds);
        foreach (var number in numbers)
            counting.Append(number.Object.ScaleTo(1, 1).Ease(Easing.OutBack).OwnedBy(this)
                .Then(() => number.FadeTo(0, FadeSeconds)));
        counting.OwnedBy(this).Then(then);
    }

    /// <summary>Shows one of the banners for a moment, in place of the other.</summary>
    public void Tell(bool isHome)
    {
        Banner.Visible = false;
        var banner = (isHome ? HomeBanner : null) ?? Banner;
        banner.Visible = true;
        this.Later(BannerSeconds, () => banner.Visible = false);
    }

    /// <summary>Breaks off and disappears; nobody is called.</summary>
    public void Stop()
    {
        counting?.Kill();
        Banner.Visible = Object.Visible = false;
        HomeBanner?.Visible = false;
    }
}
