using Stage;

namespace Zuzu;

/// <summary>Sizes a picture that was loaded, keeping its shape: inside the screen, or over a whole window.</summary>
public sealed class ImageZoom : Component
{
    /// <summary>Fit inside the screen; else cover the window.</summary>
    public bool is_F;

    public int WindowW = 256;
    public int WindowH = 256;

    /// <summary>To be called after every change of the picture.</summary>
    public void ReSize()
    {
        if (is_F)
            (WindowW, WindowH) = ((int)Engine.Screen.Size.X, (int)Engine.Screen.Size.Y);
        if (Get<Picture>()?.Art?.Size is not { } size)
            return;
        var isNarrower = size.X / size.Y < (float)WindowW / WindowH;
        Object.Size = is_F == isNarrower
            ? new((int)(size.X * WindowH / size.Y) + 1, WindowH)
            : new(WindowW, (int)(size.Y * WindowW / size.X) + 1);
    }
}
