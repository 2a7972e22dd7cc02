using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Stage;

/// <content>One tree drawn into a picture of its own, or a second time in a frame.</content>
public sealed partial class Painter
{
    /// <summary>The tree that this painter draws instead of the screen.</summary>
    private OffScreen? subject;

    /// <summary>Waits for every picture to be read as sharp as this size needs, whatever the window needs.</summary>
    internal void DrawSharply(OffScreen tree, SKSurface surface, int width, int height)
    {
        var (library, usual) = (engine.Library, engine.Library.Sharpness);
        library.Sharpness = height / (tree.Get<World>() != null ? engine.Screen.Size.Y : Math.Max(1, tree.Object.Extent.Y));
        library.WaitsForPixels = true;
        DrawIfChanged(tree, surface, width, height);
        (library.Sharpness, library.WaitsForPixels) = (usual, false);
    }

    /// <summary>Says whether it drew: not when the tree looks as it did the last time.</summary>
    internal bool DrawIfChanged(OffScreen tree, SKSurface surface, int width, int height)
    {
        var root = tree.Object;
        (subject, frame, view) = (tree, SKRect.Create(width, height), ViewOf(root, new(width, height)));
        seen.Clear();
        CollectBlock(root, new(root.Space.ToScreen * view, frame, 1, null, 0, TakesHits: false, Pale: false, InWorld: root.PixelsPerUnit != 1));
        Locate(surface);
        if (surface == shown && CollectionsMarshal.AsSpan(items).SequenceEqual(CollectionsMarshal.AsSpan(drawn)))
            return false;
        surface.Canvas.Clear(tree.Paper);
        DrawItems(surface.Canvas, frame, 0, items.Count);
        (shown, drawn, items) = (surface, items, drawn);
        return true;
    }

    /// <summary>Lists a part of a world once more, as a second camera sees it.</summary>
    private void CollectView(WorldView window, in Around around)
    {
        if (window.Object.World.GetDeterminant() == 0)
            return;
        var lens = Matrix3x2.CreateTranslation(-window.Camera.WorldAt) * Matrix3x2.CreateScale(window.Unit) * window.Object.World;
        var inside = around with { Space = lens * around.Space, TakesHits = false, InWorld = true, Card = null };
        segments.Add(new Segment(seen.Count, 0, 0, 0));
        var (firstSegment, outer) = (segments.Count, subject);
        subject = window.Camera.Get<OffScreen>();
        Collect(window.Camera, inside);
        subject = outer;
        Collect(window.Shows, inside);
        SortSince(firstSegment);
    }

    /// <summary>From the logical screen to the pixels of a picture that shows just this object.</summary>
    private Matrix3x2 ViewOf(SceneObject root, Vector2 pixels)
    {
        var toPixels = Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(pixels / 2);
        var screen = engine.Screen.Size;
        if (root.Get<World>() != null)
            return Matrix3x2.CreateTranslation(-screen / 2) * Matrix3x2.CreateScale(pixels.Y / screen.Y) * toPixels;
        if (root.Extent is not { X: > 0, Y: > 0 } extent || !Matrix3x2.Invert(root.World * root.Space.ToScreen, out var inward))
            return default;
        return inward * Matrix3x2.CreateTranslation((root.Pivot - new Vector2(0.5f)) * extent)
            * Matrix3x2.CreateScale(pixels / extent) * toPixels;
    }
}
