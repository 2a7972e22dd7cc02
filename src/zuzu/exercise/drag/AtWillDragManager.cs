using Stage;

namespace Zuzu;

/// <summary>
/// Pieces wait in piles and are dragged onto any free slot, and off it again. After each move the slot's group is judged;
/// what follows is for the exercise to say.
/// </summary>
public sealed partial class AtWillDragManager : Component
{
    /// <summary>What a piece stands in while it is dragged.</summary>
    public SceneObject? canvasTrans;

    /// <summary>Pieces are dropped on a row, and take its first free place.</summary>
    public bool isSequeue;

    /// <summary>Pieces are figures, which keep their size.</summary>
    public bool isSkeletonAnim;

    /// <summary>A piece that goes back takes the first free place of its home row, and counts there.</summary>
    public bool isAllInGride;

    public List<DragStyleInfo> listDragStyleInfo = [];
    public CompleteStyle completeStyle;

    /// <summary>How many pieces are to be placed, where they are counted.</summary>
    public int completeNumTarget;

    /// <summary>A group is right.</summary>
    public readonly Signal<int> CallBack_CompleteDrag = new();

    /// <summary>A group is wrong.</summary>
    public readonly Signal<Mistake> CallBack_WrongDrag = new();

    /// <summary>A piece was placed or lifted.</summary>
    public readonly Signal<Move> CallBack_ChangeDrag = new();

    private readonly List<List<AtWillDragTarget>> listListOfTarget = [];

    /// <param name="Group">Which group is wrong.</param>
    /// <param name="Slot">Its first wrong slot; -1 where pieces are only counted.</param>
    public sealed record Mistake(int Group, int Slot);

    /// <param name="Placed">It was placed, not lifted.</param>
    /// <param name="Target">The slot that it was dropped on.</param>
    /// <param name="Item">The piece.</param>
    /// <param name="Overflow">The row was full, and it went to its home row.</param>
    public sealed record Move(bool Placed, AtWillDragTarget? Target, AtWillDragTemplate Item, bool Overflow);

    /// <summary>Holds the piles.</summary>
    public SceneObject TransTemplateGroup { get; private set; } = null!;

    /// <summary>Holds the groups of slots; on a balance it is the beam.</summary>
    public SceneObject TransDragTargetGroup { get; private set; } = null!;

    /// <summary>How many pieces are placed.</summary>
    public int CompleteNumNow { get; set; }

    /// <summary>The group that was judged last is right.</summary>
    public bool IsCompleteAll { get; set; }

    /// <summary>The group that was right last; -1 before any.</summary>
    public int NowCompleteIndex { get; private set; } = -1;

    /// <summary>The pieces in each group, kept for <see cref="CompleteStyle.targetSum"/>.</summary>
    public List<List<AtWillDragTemplate>> ListListOfTemplate { get; set; } = [];

    public List<AtWillDragTemplate> List_atWillDragTemplate { get; set; } = [];

    /// <summary>Every slot of every group holds what belongs there.</summary>
    public bool AllGroupsAreRight => listListOfTarget.TrueForAll(static slots => slots.TrueForAll(static slot => slot.IsRight));

    /// <summary>The first slot of a group that holds nothing.</summary>
    public AtWillDragTarget? FirstEmpty(int group)
    {
        foreach (var slot in listListOfTarget[group])
            if (!slot.IsUsed)
                return slot;
        return null;
    }

    /// <summary>The move that leads on: a wrong piece goes back to its pile; without one, a piece goes to a slot that lacks it.</summary>
    public (SceneObject Piece, SceneObject Goal) NextMove()
    {
        var slot = listListOfTarget.SelectMany(static slots => slots).Where(static slot => !slot.IsRight).MaxBy(static slot => slot.IsUsed)!;
        var piece = (slot.IsUsed ? slot.Object : TransTemplateGroup.Children[slot.childStyle]).All<AtWillDragTemplate>()[0];
        return (piece.Object, slot.IsUsed ? piece.Pile : slot.Object);
    }

    /// <summary>Makes the pieces and finds the slots.</summary>
    public void InitInfo()
    {
        TransDragTargetGroup = Find(isBalance ? "DragTargetGroup/Image_balance" : "DragTargetGroup")!;
        TransTemplateGroup = Find("DragTemplateGroup")!;
        if (isBalance && isWithRotate)
            TransTemplateGroup.PutUnder(TransDragTargetGroup, keepPlace: true);
        if (canvasTrans == null)
        {
            U.Log("请挂载完整组件");
            return;
        }
        foreach (var row in listDragStyleInfo)
            for (var i = 0; i < row.needNumber; i++)
                MakePiece(row);
        if (completeStyle == CompleteStyle.moveCount)
            return;
        foreach (var group in isBalance ? TransDragTargetGroup.Children.Take(2) : TransDragTargetGroup.Children)
        {
            listListOfTarget.Add([.. group.Children.Select(static slot => slot.Get<AtWillDragTarget>()).OfType<AtWillDragTarget>()]);
            ListListOfTemplate.Add([]);
        }
    }

    /// <summary>Judges a group after a piece was placed in it or lifted from it.</summary>
    public void CheckCompleteState(int index, bool isInGride, AtWillDragTarget? target, AtWillDragTemplate item, bool isalsoMax)
    {
        if (completeStyle == CompleteStyle.moveCount)
        {
            if (CompleteNumNow == completeNumTarget)
                OnDragComplete(index);
            else
                OnDragWrong(index, -1);
        }
        else if (completeStyle == CompleteStyle.movePos && !JudgeSlots(index))
            return;
        CallBack_ChangeDrag.Raise(new(isInGride, target, item, isalsoMax));
    }

    public void OnDragComplete(int index)
    {
        U.Log("正确！！！");
        (IsCompleteAll, NowCompleteIndex) = (true, index);
        CallBack_CompleteDrag.Raise(index);
    }

    public void OnDragWrong(int index, int indexChild)
    {
        U.Log("错误~~");
        IsCompleteAll = false;
        CallBack_WrongDrag.Raise(new(index, indexChild));
    }

    protected override void OnCreated() => InitInfo();

    private void MakePiece(DragStyleInfo row)
    {
        var pile = TransTemplateGroup.Children[row.templateItemsStyle];
        var piece = isBalance ? row.instantiateObj : row.instantiateObj.Copy(pile);
        if (isBalance)
            piece.PutUnder(pile, keepPlace: true);
        else
            (piece.Scale, piece.Turn) = (new(1), 0);
        piece.LocalAt = default;
        piece.Visible = true;
        var item = piece.Need<AtWillDragTemplate>();
        item.InitInfo(row.templateItemsStyle, this);
        List_atWillDragTemplate.Add(item);
    }

    /// <summary>False when a slot is empty or wrong.</summary>
    private bool JudgeSlots(int index)
    {
        var slots = listListOfTarget[index];
        if (FirstEmpty(index) != null)
            return IsCompleteAll = false;
        var wrong = slots.FindIndex(static slot => !slot.IsRight);
        if (wrong >= 0)
            OnDragWrong(index, wrong);
        else if (slots.Count > 0)
            OnDragComplete(index);
        return wrong < 0;
    }
}
