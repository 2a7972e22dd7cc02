namespace Zuzu;

/// <summary>A board with a way through it, which either ends the part or hands over to a second one of its kind.</summary>
public abstract class PathBoard<T> : Exercise<T> where T : PathBoard<T>, new()
{
    /// <summary>The hidden board that follows. With one, this board begins with three cells walked.</summary>
    public T? nextGamePanel;

    /// <summary>How many cells the line holds before the child's first walk.</summary>
    protected int CellsGiven => nextGamePanel == null ? 1 : 3;

    /// <summary>The right way has been walked.</summary>
    protected void CompleteAll()
    {
        if (nextGamePanel == null)
        {
            Finished();
            return;
        }
        Solved();
        Hud.GameOver(HandOver, isContinueTimeLine: true);
    }

    /// <summary>This board goes first, because the buttons around it go with it and come back with the next.</summary>
    protected virtual void HandOver()
    {
        Object.Visible = false;
        nextGamePanel!.Object.Visible = true;
    }
}
