using Zuzu;

namespace Tests.Zuzu.Race;

/// <summary>What the hall and the room of the race can do though no button of theirs asks for it.</summary>
public sealed class HallGalleryTest : HeatTest
{
    private readonly List<string> shared = [];

    public HallGalleryTest() => Settings = settings => settings with
    {
        Sharing = new DesktopSharing(settings.Display, Path.Combine(settings.DataFolder, "Pictures")) { Viewer = shared.Add },
    };

    [Fact]
    public void TheGalleryLeadsToEach()
    {
        EnterRace("2026-12-31", SampleChild);
        Try("Share", () => shared.Count > 0);
        Try("BackRoom", () => Sees(BeginButton));
        Assert.False(Sees(Levels));
    }

    private void Try(string button, Func<bool> isShown)
    {
        Scenes.Load("gallery/Season");
        Tap($"Try/Open/{button}");
        WaitFor(isShown);
        Wait(0.6);
        Photograph($"race-gallery-{button}");
    }
}
