using Stage;

namespace Zuzu;

/// <summary>
/// Buttons are pressed in the order of their places in the file; for each a figure jumps on. A wrong one only clicks.
/// </summary>
public sealed class Canvas_Part4_2 : Exercise<Canvas_Part4_2>
{
    private const double JumpSeconds = 1.5;

    /// <summary>The figure has landed for the last time.</summary>
    public readonly Signal Arrived = new();

    [Child("JumpPanel/JumpTipsGroup/Image_Zuzu")] private SceneObject jumper = null!;
    [Child("JumpPanel/BtnJumpGroup")] private Button[] _trans_BtnGroup = null!;
    [Child("JumpPanel/PosGroup")] private SceneObject[] _trans_PosGroup = null!;
    [Child("JumpPanel/Reached", Optional = true)] private SceneObject? reached = null;

    private int _nowState;
    private bool isBtnClick;

    public void OnJumpBtnClick(int index)
    {
        if (isBtnClick || index != _nowState || index >= _trans_PosGroup.Length)
            return;
        isBtnClick = true;
        _nowState++;
        Solved();
        var path = _trans_PosGroup[index].Children;
        jumper.WorldAt = path[0].WorldAt;
        jumper.MoveAlong([.. path.Skip(1).Select(point => jumper.Parent!.FromScreen(point.ScreenAt))], JumpSeconds)
            .Ease(Easing.Linear).OwnedBy(this).Then(Land);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (index, button) in _trans_BtnGroup.Index())
            button.Clicked.Add(() => OnJumpBtnClick(index));
    }

    private void Land()
    {
        isBtnClick = false;
        reached?.Children[_nowState - 1].Visible = true;
        if (_nowState == _trans_PosGroup.Length)
            Arrived.Raise();
    }
}
