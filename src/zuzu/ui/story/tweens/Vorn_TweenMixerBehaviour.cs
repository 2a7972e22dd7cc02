using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Adds up the clips of a <see cref="Vorn_TweenTrack"/> by weight; what is left is the picture's own look.</summary>
public sealed class Vorn_TweenMixerBehaviour
{
    private const float Tolerance = 1e-4f;

    private Picture? trackBinding;
    private SKColor _defaultColor;
    private Vector2 _defaultScale, _defaultPosition, _clipPosition;
    private bool isSetPosition;

    public void Mix(Picture picture, List<Vorn_TweenTrack.Input> inputs)
    {
        if (trackBinding == null)
            Remember(picture);
        var own = Channels(_defaultColor);
        var (colour, scale, move, moveWeight) = (own, _defaultScale, Vector2.Zero, 0f);
        foreach (var (clip, share, weight) in inputs)
        {
            var tween = clip.template;
            if (tween.TweenColor)
                colour += (Channels(tween.Color.At(share)) - own) * weight;
            if (tween.TweenScale)
                scale += (Vector2.Lerp(tween.StartScale, tween.EndScale, share) - _defaultScale) * weight;
            if (tween.TweenPosition)
                (move, moveWeight) = (move + tween.Move * Math.Max(0, tween.CustomCurve.At(share)) * weight, moveWeight + weight);
        }
        picture.Ink = Ink(colour);
        picture.Object.Scale = scale;
        Place(picture.Object, move, moveWeight);
    }

    public void Restore()
    {
        if (trackBinding.Live() is { } picture)
            (picture.Ink, picture.Object.Scale, picture.Object.At) = (_defaultColor, _defaultScale, _defaultPosition);
        (trackBinding, isSetPosition) = (null, false);
    }

    private void Remember(Picture picture)
    {
        (trackBinding, _defaultColor, _defaultScale) = (picture, picture.Ink, picture.Object.Scale);
        (_defaultPosition, _clipPosition) = (picture.Object.At, picture.Object.WorldAt);
    }

    /// <summary>Only clips that count fully move it; the first frame of a gap says where the next ones start.</summary>
    private void Place(SceneObject target, Vector2 move, float weight)
    {
        if (MathF.Abs(weight - 1) < Tolerance)
            (target.WorldAt, isSetPosition) = (_clipPosition + move, false);
        else if (weight == 0 && !isSetPosition)
            (_clipPosition, isSetPosition) = (target.WorldAt, true);
    }

    private static Vector4 Channels(SKColor ink) => new(ink.Red, ink.Green, ink.Blue, ink.Alpha);

    private static SKColor Ink(Vector4 channels)
    {
        var whole = Vector4.Round(Vector4.Clamp(channels, Vector4.Zero, new(255)));
        return new((byte)whole.X, (byte)whole.Y, (byte)whole.Z, (byte)whole.W);
    }
}
