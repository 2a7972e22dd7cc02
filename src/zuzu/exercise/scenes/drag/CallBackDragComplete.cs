namespace Zuzu;

/// <summary>All pieces of a board are dragged to where they belong; then the part is over, or its story goes on.</summary>
public sealed class CallBackDragComplete : Exercise<CallBackDragComplete>
{
    public DragManager dragManager = null!;

    /// <summary>Ends with the board, not when something else says so.</summary>
    public bool isAutoCompleteDrag = true;

    /// <summary>After the praise the scene's timeline goes on.</summary>
    public bool isDontGameOver;

    /// <summary>Shows how to drag at once, where no tip is spoken first.</summary>
    public bool isNoClipFirstGuide;

    public void CompleteDrag()
    {
        if (isSendRight)
            OnSendRight(isOver: true, isNeedLight: true);
        if (isDontGameOver)
            Hud.GameOver(null, isContinueTimeLine: true);
        else
            LevelManager.Instance?.GameOver(isWon: true, 0);
    }

    protected override void OnFirstFrame()
    {
        Listen(Hud.CallBack_Help, dragManager.PlayerGuide);
        if (isAutoCompleteDrag)
            dragManager.CallBack_DragComplete.Set(CompleteDrag);
        if (isNoClipFirstGuide)
            dragManager.PlayerGuide(isFirstGuide: true);
    }
}
