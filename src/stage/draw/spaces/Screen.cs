using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>The logical screen: its size is fixed at the start, and the window scales it.</summary>
public sealed class Screen : ISpace
{
    private readonly Vector2 landscape;

    internal Screen(ScreenShape shape)
    {
        landscape = shape switch
        {
            ScreenShape.Tablet => new(1920, 1440),
            ScreenShape.Long => new(2400, 1080),
            _ => new(1920, 1080),
        };
        Size = landscape;
    }

    /// <summary>Width and height in logical units; every "screen size" means these.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Portrait pages turn the screen to 1080 × 1920 in the same window.</summary>
    public bool Portrait
    {
        get => Size.X < Size.Y;
        set
        {
            if (value == Portrait)
                return;
            Size = value ? new(1080, 1920) : landscape;
            foreach (var root in Engine.Current.Scenes.Roots)
                root.ExtentChanged();
        }
    }

    /// <summary>What the screen shows now, one pixel for each unit.</summary>
    public SKImage Photograph()
    {
        using var painter = new Painter(Engine.Current);
        using var surface = SKSurface.Create(new SKImageInfo((int)Size.X, (int)Size.Y));
        painter.Draw(surface, (int)Size.X, (int)Size.Y);
        return surface.Snapshot();
    }

    Vector2 ISpace.Extent => Size;
    Matrix3x2 ISpace.ToScreen => Matrix3x2.Identity;
}
