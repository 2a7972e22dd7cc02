using Stage;

namespace Zuzu;

/// <summary>The way through a board of numbers is pressed; then a figure walks it, as far as it is right.</summary>
public sealed class Canvas_Part7_3 : PathBoard<Canvas_Part7_3>
{
    private const int AllRight = -1;

    public LineRenderDrawLine _lineRenderDrawLine = null!;

    [Child("BtnManager")] private BtnClickManager _btnClickManager = null!;
    [Child("")] private UIBtnControl _uiBtnCtrl = null!;

    private int TaskNumber => nextGamePanel == null ? 1 : 2;

    private SceneObject[] Cells => [.. _btnClickManager.List_pressBtn.Select(static button => button.Object)];

    protected override void OnCreated()
    {
        base.OnCreated();
        _lineRenderDrawLine.lineBegeinCount = CellsGiven;
    }

    protected override void OnFirstFrame()
    {
        Listen(Hud.CallBack_Submit, _btnClickManager.CheckComplete);
        Listen(_btnClickManager.CallBack_FirstGuideComplete, CompleteFirstGuide);
        Listen(_btnClickManager.CallBack_Complete, CompleteClickBtn);
        Listen(_btnClickManager.CallBack_Wrong, CompleteWrongClick);
        Listen(_lineRenderDrawLine.CallBack_CompleteDrawLine, CompleteDrawLine);
        Listen(_lineRenderDrawLine.CallBack_WrongComplete, WrongDrawLine);
    }

    protected override void HandOver()
    {
        _lineRenderDrawLine.RestInfo(1, true);
        base.HandOver();
        _uiBtnCtrl.audioTipsIndexOfGameTips = 1;
        Hud.PlayAudioTipsVoice(1, _uiBtnCtrl.GameTipsTalk, isPlayGuide: false);
    }

    private void CompleteFirstGuide() => _lineRenderDrawLine.SetFirstLineRenderPos(Cells);

    private void CompleteClickBtn() => Walk(AllRight);

    private void CompleteWrongClick(int indexWrong)
    {
        Wrong($"12宫格第{TaskNumber}题选择路径错误");
        Walk(indexWrong);
        if (indexWrong == BtnClickManager.NothingPressed)
            Engine.Start(AdviseAfterWalk(), this);
    }

    /// <summary>Where nothing was pressed, the figure has no wrong cell to come back from.</summary>
    private static IEnumerator<Wait> AdviseAfterWalk()
    {
        yield return Wait.Until(static () => !Hud.IsMasked);
        Hud.PlayWrongAudioTip();
    }

    private void Walk(int indexWrong) =>
        _lineRenderDrawLine.SetLineRendererPos([.. Cells.Select(static cell => cell.WorldAt)], indexWrong);

    private void WrongDrawLine(int indexWrong)
    {
        _btnClickManager.RestInfo(indexWrong);
        Hud.PlayWrongAudioTip();
    }

    private void CompleteDrawLine() => CompleteAll();
}
