using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>A shader of the library, "texts/shaders/NAME.sksl", with the values of its parameters.</summary>
public sealed class Material : IDisposable
{
    private readonly SKRuntimeEffect effect;
    private readonly SKRuntimeEffectUniforms numbers;
    private readonly SKRuntimeEffectChildren pictures;
    private readonly SKPaint paint = new() { BlendMode = SKBlendMode.Src };

    private Material(SKRuntimeEffect effect) => (this.effect, numbers, pictures) = (effect, new(effect), new(effect));

    /// <summary>Null, and reported once, when the shader is missing or broken.</summary>
    public static Material? Of(string shader)
    {
        var (library, errors) = (Engine.Current.Library, "it is not there");
        if (library.Text($"shaders/{shader}.sksl") is { } text && SKRuntimeEffect.CreateShader(text, out errors) is { } effect)
            return new(effect);
        library.Miss("shaders", shader, $"cannot be used: {errors}");
        return null;
    }

    public void Set(string parameter, float value) => numbers[parameter] = value;

    public void Set(string parameter, Vector2 value) => numbers[parameter] = new SKPoint(value.X, value.Y);

    /// <summary>The shader reads a picture from (0, 0) to (1, 1), and again beyond.</summary>
    public void Set(string parameter, Art art)
    {
        if (art.Pixels(Engine.Current.Library.Sharpness) is { } pixels)
            Set(parameter, pixels, SKShaderTileMode.Repeat);
    }

    /// <summary>Draws a part of a picture through the shader, which knows it as "source" and its pixels as "size".</summary>
    public void Draw(SKImage source, SKCanvas destination, SKRect part)
    {
        Set("source", source, SKShaderTileMode.Clamp);
        Set("size", new Vector2(source.Width, source.Height));
        using (var shader = effect.ToShader(numbers, pictures))
        {
            paint.Shader = shader;
            destination.DrawRect(part, paint);
        }
        // whoever holds the finished frame makes the next one a copy
        paint.Shader = null;
        Forget("source");
    }

    public void Dispose()
    {
        foreach (var picture in pictures.ToArray())
            picture?.Dispose();
        paint.Dispose();
        numbers.Dispose();
        effect.Dispose();
    }

    private void Set(string parameter, SKImage pixels, SKShaderTileMode beyond)
    {
        Forget(parameter);
        pictures[parameter] =
            pixels.ToShader(beyond, beyond, Sampling.Smooth, SKMatrix.CreateScale(1f / pixels.Width, 1f / pixels.Height));
    }

    private void Forget(string parameter)
    {
        pictures.ToArray()[pictures.Names.ToList().IndexOf(parameter)]?.Dispose();
        pictures[parameter] = null;
    }
}
