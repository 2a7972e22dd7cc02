using Stage;

namespace Zuzu;

/// <summary>A cell of a <see cref="DragManager"/>'s grid: takes one piece, or several whose lengths add up.</summary>
public sealed class GridItem : Component
{
    private DragManager board = null!;
    private int _gridItemID;
    private int _giedChildId;
    private int _gridItemNumNow;

    /// <summary>What belongs here is here.</summary>
    public bool IsRight { get; set; }

    public void InitInfo(int id, int childID, DragManager manager) => (_gridItemID, _giedChildId, board) = (id, childID, manager);

    /// <summary>Whether a piece belongs here that has just been put here.</summary>
    public bool CheckRightOrError(int dragID, int childID)
    {
        if (dragID != _gridItemID || !board.isGridItemSequence && childID != _giedChildId)
            return false;
        IsRight = true;
        return true;
    }

    /// <summary>Whether the lengths still fit with that of a piece that has just been put here.</summary>
    public bool CheckResultWithLayout(int number)
    {
        var sum = _gridItemNumNow + number;
        var lacking = board.gridItemNumber - sum;
        U.Log(lacking switch { 0 => "拼接完成！", < 0 => "大于 预定 长度", _ => "小于 预定 长度" + Object.Children.Count });
        var fits = Fits(number, others: Object.Children.Count - 1);
        if (fits)
            (_gridItemNumNow, IsRight) = (sum, lacking == 0);
        U.Log(_gridItemNumNow);
        return fits;
    }

    /// <summary>Whether the lengths would fit with one more.</summary>
    public bool HasRoomFor(int number) => Fits(number, Object.Children.Count);

    /// <summary>A piece was lifted out.</summary>
    public void SubtractNum(int number)
    {
        IsRight = false;
        _gridItemNumNow = Math.Max(0, _gridItemNumNow - number);
        U.Log(_gridItemNumNow);
    }

    /// <summary>Only the first piece may leave room.</summary>
    private bool Fits(int number, int others)
    {
        var lacking = board.gridItemNumber - _gridItemNumNow - number;
        return lacking == 0 || lacking > 0 && others < Math.Min(1, board.gridItemChildCount);
    }
}
