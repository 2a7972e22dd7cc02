using Stage;

namespace Zuzu;

/// <summary>A crowd that has come to its grid falls into order: one after another they go to their places in the answer's picture.</summary>
public sealed class Canvas_Part6_1 : Exercise<Canvas_Part6_1>
{
    /// <summary>So many set out at once; the others follow one by one.</summary>
    private const int Vanguard = 5;

    [Child("Part_Drag")] private DragManager _dragManager = null!;
    [Child("ReplaceImagePanel")] private SceneObject _trans_ReplaceTrans = null!;

    protected override void OnFirstFrame()
    {
        Listen(_dragManager.CallBack_DragOneGrid, grid => Engine.Start(ReplaceImage(grid), this));
        Listen(_dragManager.CallBack_DragComplete, CompleteDrag);
        Listen(Hud.CallBack_Help, _dragManager.PlayerGuide);
    }

    private void CompleteDrag()
    {
        OnSendRight(isOver: true, isNeedLight: true);
        Engine.Motions.Call(1, static () => LevelManager.Instance?.GameOver(isWon: true, 0));
    }

    private IEnumerator<Wait> ReplaceImage(int grid)
    {
        yield return Wait.Seconds(0.1);
        var crowd = _dragManager.Grids[grid].Children[0].Children[0];
        crowd.Get<Picture>()!.Opacity = 0;
        var places = _trans_ReplaceTrans.Children[grid].Children;
        foreach (var (gone, piece) in crowd.Children.Reverse().Index())
        {
            if (gone == Vanguard)
                yield return Wait.Seconds(0.5);
            piece.Visible = true;
            piece.MoveScreenTo(places[piece.SiblingIndex].ScreenAt, 0.5);
            yield return gone < Vanguard ? Wait.Frame : Wait.Seconds(0.12);
        }
    }
}
