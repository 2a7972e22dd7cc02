using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A ring of waves that spreads over the screen from a point, for as long as the component is enabled.</summary>
public sealed class WaterWaveEffect() : PostEffectBase("ripple")
{
    /// <summary>Heard when a ring starts.</summary>
    public Clip? audioClip;

    /// <summary>How close the waves are, how fast they run through the ring, and how high they are.</summary>
    public float distanceFactor = 60, timeFactor = -30, totalFactor = 1;

    /// <summary>Half the ring's width, and its way in a second, both in heights of the screen.</summary>
    public float waveWidth = 0.3f, waveSpeed = 0.3f;

    /// <summary>The middle of the ring, as shares of the screen from its lower left.</summary>
    public Vector2 startPos = new(0.5f);

    private SoundSource _audioSource = null!;

    /// <summary>The game time at which the ring started.</summary>
    public double waveStartTime { get; private set; }

    /// <summary>Starts a ring at a point, counted like <see cref="startPos"/>.</summary>
    public void ClickPoint(Vector2 point)
    {
        if (_audioSource is { Clip: not null })
            _audioSource.Play();
        (startPos, waveStartTime) = (point, Clock.Time);
    }

    protected override void OnCreated()
    {
        _audioSource = Object.Need<SoundSource>();
        (_audioSource.PlayOnShow, _audioSource.Clip) = (false, audioClip);
    }

    protected override void OnFrame() => Redraw();

    protected override void OnRenderImage(SKImage source, SKCanvas destination)
    {
        Copy(source, destination);
        if (_Material is not { } material)
            return;
        var seconds = (float)(Clock.Time - waveStartTime);
        material.Set("_distanceFactor", distanceFactor);
        material.Set("_timeFactor", timeFactor);
        material.Set("_totalFactor", totalFactor);
        material.Set("_waveWidth", waveWidth);
        material.Set("_curWaveDis", seconds * waveSpeed);
        material.Set("_startPos", startPos);
        material.Set("seconds", seconds);
        var reach = (seconds * waveSpeed + waveWidth) * source.Height;
        var middle = SKRect.Create(startPos.X * source.Width, (1 - startPos.Y) * source.Height, 0, 0);
        material.Draw(source, destination, SKRect.Inflate(middle, reach, reach));
    }
}
