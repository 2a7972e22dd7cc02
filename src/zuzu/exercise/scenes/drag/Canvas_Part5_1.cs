using Stage;

namespace Zuzu;

/// <summary>A full grid becomes the picture of its whole, and its tip lights up. What ends the part stands beside it.</summary>
public sealed class Canvas_Part5_1 : Exercise<Canvas_Part5_1>
{
    private const double BlinkSeconds = 0.12;

    [Child("Part_Drag")] private DragManager _dragManager = null!;
    [Child("ReplaceImagePanel")] private SceneObject _trans_ReplaceTrans = null!;
    [Child("ImageBG_Pad/TipsGroup")] private SceneObject _trans_TipsGroup = null!;

    protected override void OnFirstFrame() =>
        _dragManager.CallBack_DragOneGrid.Set(grid => Engine.Start(ReplaceImage(grid), this));

    private IEnumerator<Wait> ReplaceImage(int grid)
    {
        yield return Wait.Seconds(0.25);
        _dragManager.Grids[grid].Visible = false;
        _trans_ReplaceTrans.Children[grid].Visible = true;
        yield return Wait.Seconds(0.1);
        var tip = _trans_TipsGroup.Children[grid];
        tip.Children[0].Get<Picture>()!.FadeTo(0, BlinkSeconds).Ease(Easing.Linear).Legs(4);
        tip.Children[1].Get<Group>()!.FadeTo(1, BlinkSeconds).Ease(Easing.Linear).Legs(3);
    }
}
