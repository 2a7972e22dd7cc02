using Stage;

namespace Zuzu;

/// <summary>Two boards, one after the other.</summary>
public sealed class Drag2And3Ctrl : Exercise<Drag2And3Ctrl>
{
    [Child("Drag1Panel")] private SceneObject _Trans_Drag1Panel = null!;
    [Child("Drag2Panel")] private SceneObject _Trans_Drag2Panel = null!;

    private DragManager _dragManager_1 = null!;
    private DragManager _dragManager_2 = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _dragManager_1 = _Trans_Drag1Panel.Children[1].Get<DragManager>()!;
        _dragManager_2 = _Trans_Drag2Panel.Children[1].Get<DragManager>()!;
    }

    protected override void OnFirstFrame()
    {
        _dragManager_1.CallBack_DragComplete.Set(CompleteDrag1);
        _dragManager_2.CallBack_DragComplete.Set(Finished);
        Listen(Hud.CallBack_Help, PlayerGuide);
    }

    private void CompleteDrag1()
    {
        Solved();
        Hud.GameOver(ShowSecondBoard, isContinueTimeLine: true);
    }

    private void ShowSecondBoard()
    {
        _Trans_Drag1Panel.Visible = false;
        _Trans_Drag2Panel.Visible = true;
        Tip(1, withHelp: true);
    }

    private void PlayerGuide(bool isFirstGuide) =>
        (_Trans_Drag2Panel.Visible ? _dragManager_2 : _dragManager_1).PlayerGuide(isFirstGuide);
}
