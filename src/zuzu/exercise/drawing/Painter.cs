using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Draws in black wherever the finger goes. A stroke stays until the next one begins.</summary>
public sealed class Painter : Component
{
    /// <summary>A long stroke is kept in pieces, so that only its end is drawn again while it grows.</summary>
    private const int PointsOfAPiece = 40;

    public float width = 1;

    private readonly List<SceneObject> pieces = [];
    private Line lineRenderer = null!;
    private bool isDraw;

    protected override void OnFirstFrame() => lineRenderer = AddLine(Object);

    protected override void OnFrame()
    {
        var finger = Input.Primary;
        if (finger.Phase == PointerPhase.Began)
            BeginStroke();
        isDraw &= finger.Held;
        if (!isDraw)
            return;
        if (lineRenderer.Count == PointsOfAPiece)
            LayPieceAside();
        lineRenderer.AddAtScreen(finger.At);
    }

    private Line AddLine(SceneObject carrier) => carrier.Add<Line>(line => (line.Ink, line.Width) = (SKColors.Black, width));

    private void BeginStroke()
    {
        isDraw = true;
        lineRenderer.Count = 0;
        pieces.ForEach(static piece => piece.Remove());
        pieces.Clear();
    }

    private void LayPieceAside()
    {
        pieces.Add(Scenes.Enter(new("Piece"), Object));
        AddLine(pieces[^1]).Points = lineRenderer.Points;
        lineRenderer.Points = [lineRenderer[^1]];
    }
}
