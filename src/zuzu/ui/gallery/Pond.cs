using Stage;

namespace Zuzu;

/// <summary>For the gallery: a press on its object sends a ripple over the screen, or from the middle of its picture.</summary>
public sealed class Pond : Component
{
    private const double Seconds = 2.5;

    [Child("")] private WaterWaveEffect waves = null!;

    private Motion? calming;

    protected override void OnCreated() => waves.Enabled = false;

    protected override void OnPointerDown(Pointer pointer)
    {
        waves.Enabled = true;
        waves.ClickPoint(waves.Only == null ? pointer.At / Engine.Screen.Size : new(0.5f));
        calming?.Kill();
        calming = Engine.Motions.Call(Seconds, () => waves.Enabled = false);
    }
}
