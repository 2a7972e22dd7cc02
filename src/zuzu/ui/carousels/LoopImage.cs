using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Shows one picture after the other, with a dot for each.</summary>
public sealed class LoopImage : Component
{
    /// <summary>Seconds that a picture stays.</summary>
    public int LoopTim = 3;

    /// <summary>The colour of the dot whose picture is shown, and of the others.</summary>
    public SKColor sColor = SKColors.White, deColor = SKColors.White.WithAlpha(127);

    public List<SceneObject> AllImage = [];
    public List<Picture> AllPoint = [];
    public int Index;

    /// <summary>Goes on to the next picture.</summary>
    public void UpdateTime()
    {
        Index = Index + 1 < AllImage.Count ? Index + 1 : 0;
        for (var i = 0; i < AllImage.Count; i++)
            AllImage[i].Visible = i == Index;
        for (var i = 0; i < AllPoint.Count; i++)
            AllPoint[i].Ink = i == Index ? sColor : deColor;
    }

    protected override void OnFirstFrame()
    {
        if (AllImage.Count > 1)
            Engine.Motions.Repeat(LoopTim, LoopTim, UpdateTime);
        else
            AllPoint.ForEach(static dot => dot.Object.Visible = false);
    }
}
