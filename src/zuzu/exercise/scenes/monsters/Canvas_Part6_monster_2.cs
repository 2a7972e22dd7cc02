using Stage;

namespace Zuzu;

/// <summary>Sixteen shapes are sorted into two rows. When both are right, the monster falls at one blow.</summary>
public sealed class Canvas_Part6_monster_2 : ShapeFight<Canvas_Part6_monster_2>, ISubmitted
{
    private const int TipsOfAColumn = 3;
    private const double Flicker = 0.3;

    /// <summary>When each slot of the first row blinks, in the help for a board that is solved.</summary>
    private static readonly double[] slotBlinks = [1.2, 1.2, 1.2, 1.2, 2.8, 2.8, 4.4, 4.4];

    [Child("DragPanel/AtWillDragPanel")] private AtWillDragManager board = null!;
    [Child("DragPanel/AtWillDragPanel/DragTargetGroup/Target_1")] private SceneObject[] firstRow = null!;
    [Child("TipsLine")] private SceneObject[] wrongLines = null!;
    [Child("ImageBG_Pad/BgPanel")] private SceneObject[] tipColumns = null!;
    [Child("MaskPanel")] private SceneObject[] overlays = null!;

    private int _nowCompleteState;

    public AnswerState Answer => board.AllGroupsAreRight ? AnswerState.Right : AnswerState.Open;

    protected override bool CutsIn => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        SetMaskState(-1);
    }

    protected override void OnFirstFrame()
    {
        Listen(Hud.CallBack_Submit, OnSubmitClick);
        Listen(Hud.CallBack_Help, OnGuideClick);
    }

    /// <summary>Which overlay is seen: by the row that was right last, -1 before.</summary>
    private void SetMaskState(int state)
    {
        if (state is -1 or 0)
            overlays[0].Visible = state == 0;
        if (state is -1 or 0 or 1)
            overlays[1].Visible = state != 0;
    }

    private void OnSubmitClick()
    {
        if (Answer == AnswerState.Right)
            Engine.Start(CompleteOneTask(board.NowCompleteIndex), this);
        else
            DragWrong(board.FirstEmpty(0) != null ? wrongLines[..1] : board.FirstEmpty(1) != null ? wrongLines[1..] : wrongLines);
    }

    /// <summary>The first row with a gap flickers; both do when they are full.</summary>
    private void DragWrong(SceneObject[] lines)
    {
        Jeer();
        Wrong("拖动摆放错误");
        Show(true);
        Cover(new Sequence(this)
            .Pause(Flicker).Call(() => Show(false))
            .Pause(Flicker).Call(() => Show(true))
            .Pause(Flicker).Call(() => Show(false))).Then(Hud.PlayWrongAudioTip);

        void Show(bool seen) => Array.ForEach(lines, line => line.Visible = seen);
    }

    private IEnumerator<Wait> CompleteOneTask(int index)
    {
        _nowCompleteState++;
        SetMaskState(index);
        yield return Wait.For(Watch(Strike(1, 1.6, Easing.Default, secondsDown: 1.7)));
        board.IsCompleteAll = false;
        Finished();
    }

    /// <summary>The pictures above the columns blink, one of each column in turn. If the child has asked, the finger makes the next move.</summary>
    private void OnGuideClick(bool isFirstGuide)
    {
        var tour = new Sequence(this);
        for (var row = 0; row < TipsOfAColumn; row++)
            foreach (var column in tipColumns)
                tour.Append(BlinkOf(column.Children[row]));
        if (_nowCompleteState == 1)
            foreach (var (slot, second) in firstRow.Zip(slotBlinks))
                tour.Insert(second, BlinkOf(slot));
        var shown = Cover(tour, isFirstGuide);
        if (!isFirstGuide)
            shown.Then(MakeNextMove);

        static Motion BlinkOf(SceneObject tip) => tip.Need<Group>().FadeTo(0, 0.1).Ease(Easing.Linear).Legs(4);
    }

    private void MakeNextMove()
    {
        var (shape, goal) = board.NextMove();
        Hud.PlayerGuideMoveWithParent(shape, goal, isFirstGuide: false, loopCount: 1, isHideMask: true);
    }
}
