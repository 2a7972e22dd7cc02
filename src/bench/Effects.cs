namespace Bench;

/// <summary>The gallery's page of effects, with a ripple over it and with 300 particles more.</summary>
internal static class Effects
{
    private const int Frames = 200;

    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow("gallery/Effects");
        var night = app.Scenes.FindPath("Night")!;
        var waves = night.Get<Zuzu.WaterWaveEffect>()!;
        var confetti = app.Scenes.FindPath("Confetti")!.Get<Stage.Particles>()!;
        Slow(static _ => { });
        yield return new("page of effects: 95 of 100 frames below", Slow(static _ => { }), "ms", 16);
        yield return new("  with 300 particles more", Slow(_ => confetti.Emit(300)), "ms", 16);
        confetti.Clear();
        waves.Enabled = true;
        yield return new("  with a ripple every 1.5 s", Slow(frame => Ripple(frame % 90 == 0)), "ms", 16);

        void Ripple(bool isDue)
        {
            if (isDue)
                waves.ClickPoint(new(0.5f));
        }

        double Slow(Action<int> before) => Enumerable.Range(0, Frames).Select(frame =>
        {
            before(frame);
            return app.Frame();
        }).Order().ElementAt(Frames * 95 / 100);
    }
}
