using Stage;

namespace Zuzu;

/// <summary>Each full grid gets its mask, and its pieces show their marks.</summary>
public sealed class Canvas_Part6_3_old : Exercise<Canvas_Part6_3_old>
{
    /// <summary>The mask over the whole board.</summary>
    private const int LastMask = 3;

    [Child("Part_Drag")] private DragManager _dragManager = null!;
    [Child("GridMask")] private SceneObject _trans_GridMask = null!;

    protected override void OnFirstFrame()
    {
        Listen(_dragManager.CallBack_DragOneGrid, DragOneComplete);
        Listen(_dragManager.CallBack_DragComplete, DragAllComplete);
    }

    private void DragOneComplete(int grid)
    {
        _trans_GridMask.Children[grid].Visible = true;
        var marks = _dragManager.Grids[grid].Children[0].Children;
        foreach (var each in marks[0].Children)
            each.Children[1].Visible = true;
        foreach (var each in marks[1].Children)
            each.Children[0].Visible = true;
    }

    private void DragAllComplete()
    {
        _trans_GridMask.Children[LastMask].Visible = true;
        Ending.Won();
    }
}
