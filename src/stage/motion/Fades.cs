using System.Globalization;
using SkiaSharp;

namespace Stage;

/// <summary>Motions of colours, opacity and what widgets show.</summary>
public static class Fades
{
    public static Tween<float> FadeTo(this Visual target, float opacity, double seconds) =>
        new(target, () => target.Opacity, value => target.Opacity = value, opacity, seconds, float.Lerp);

    public static Tween<float> FadeTo(this Group target, float opacity, double seconds) =>
        new(target, () => target.Opacity, value => target.Opacity = value, opacity, seconds, float.Lerp);

    public static Tween<SKColor> InkTo(this Visual target, SKColor ink, double seconds) =>
        new(target, () => target.Ink, value => target.Ink = value, ink, seconds, Mix);

    /// <summary>Changes the colour around a picture or a text.</summary>
    public static Tween<SKColor> RimTo(this IRimmed target, SKColor rim, double seconds) =>
        new(target, () => target.Rim, value => target.Rim = value, rim, seconds, Mix);

    /// <summary>Uncovers a picture up to a share.</summary>
    public static Tween<float> FillTo(this Picture target, float amount, double seconds) =>
        new(target, () => target.Amount, value => target.Amount = value, amount, seconds, float.Lerp);

    /// <summary>Writes every whole number on the way.</summary>
    public static Tween<float> CountTo(this Label target, int from, int to, double seconds) =>
        new(target, () => from, value => target.Text = MathF.Round(value).ToString(CultureInfo.InvariantCulture), to, seconds, float.Lerp);

    /// <summary>The colour at a share of the way from one to another.</summary>
    public static SKColor Mix(SKColor from, SKColor to, float share)
    {
        return new(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue), Part(from.Alpha, to.Alpha));

        byte Part(byte a, byte b) => (byte)Math.Clamp(MathF.Round(a + (b - a) * share), 0, 255);
    }
}
