using SkiaSharp;

namespace Stage;

/// <summary>A shader of the library, "texts/shaders/NAME.sksl", that gives each colour of one visual another.</summary>
public sealed class PaintEffect(string name)
{
    private bool isRead;
    private SKPaint? paint;

    public string Name => name;

    /// <summary>Null, and reported once, when the shader is missing or broken.</summary>
    internal SKPaint? Paint
    {
        get
        {
            if (!isRead)
                (paint, isRead) = (Read(), true);
            return paint;
        }
    }

    /// <summary>The effect of a name; null when there is none.</summary>
    public static PaintEffect? Find(string name) => Source(name) == null ? null : new(name);

    private static string? Source(string name) => Engine.Current.Library.Text($"shaders/{name}.sksl");

    private SKPaint? Read()
    {
        var errors = "it is not there";
        using var effect = Source(name) is { } text ? SKRuntimeEffect.CreateColorFilter(text, out errors) : null;
        if (effect != null)
            return new() { ColorFilter = effect.ToColorFilter() };
        Engine.Current.Library.Miss("shaders", name, $"cannot be used: {errors}");
        return null;
    }
}
