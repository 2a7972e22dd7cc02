using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Has a <see cref="DrawLineTool"/> join two things in the gallery.</summary>
public sealed class LineBetween : Component
{
    public SceneObject from = null!, to = null!;
    public SKColor startInk, endInk;
    public float seconds = 1;

    [Child("")] private DrawLineTool tool = null!;

    public void Join()
    {
        tool.Show();
        tool.SetLineColor(startInk, endInk);
        tool.Draw(from.WorldAt, to.WorldAt, seconds, GameSounds.Right);
    }
}
