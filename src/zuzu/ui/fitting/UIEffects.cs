using Stage;

namespace Zuzu;

/// <summary>Shows a world or page that is off the screen in a picture on it.</summary>
public sealed class UIEffects : Component
{
    private const int Pixels = 1024;

    [Stored(Required = true)]
    public OffScreen? TarCamera { get; set; }

    [Stored(Required = true)]
    public LivePicture? TarRawImage { get; set; }

    protected override void OnFirstFrame() => TarCamera!.ShowIn(TarRawImage!, Pixels, Pixels);
}
