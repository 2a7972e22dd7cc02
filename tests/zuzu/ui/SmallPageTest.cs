using System.Numerics;
using SkiaSharp;
using Stage;
using Tests.App;
using Tests.Stage;

namespace Tests.Zuzu.UI;

/// <summary>The whole app, on a page of the gallery or on one written in the test.</summary>
public abstract class SmallPageTest : AppTest
{
    protected void Show(string objects, ScreenShape shape = ScreenShape.Wide)
    {
        Open("gallery/Keypad", shape);
        Engine.Library.Add(new TextShelf(("scenes/test.xml", $"<Scene name=\"test\">{objects}</Scene>")));
        Engine.Scenes.Load("test");
        Visit.Hand.Frame();
        Visit.Hand.Frame();
    }

    protected SceneObject At(string path) => Engine.Scenes.FindPath(path) ?? throw new ArgumentException($"there is no '{path}'");

    protected void Drag(string path, float right, float up) => Visit.Hand.Drag(path, new Vector2(right, up));

    /// <summary>What a window of a size shows now.</summary>
    protected SKBitmap Look(int width = 1920, int height = 1080)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        do
            Engine.Painter.Paint(surface, width, height);
        while (Engine.TakeChange());
        using var picture = surface.Snapshot();
        return SKBitmap.FromImage(picture);
    }
}
