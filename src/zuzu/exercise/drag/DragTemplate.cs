using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A piece of a <see cref="DragManager"/>: follows the finger, stays where it belongs, and slides back from anywhere else.</summary>
public sealed class DragTemplate : Component
{
    private const double SlideSeconds = 0.35;
    private static readonly SKColor shade = new(0, 0, 0, 32);

    [Child("")] private Draggable hand = null!;
    [Child("")] private Picture image = null!;
    [Child("")] private Group group = null!;

    private DragManager board = null!;
    private DragSpriteInfo row = null!;
    private SceneObject? home;
    private GridItem? cell;

    /// <summary>Where it belongs; a length belongs in any grid that has room for it, if there is one.</summary>
    internal SceneObject? Goal => board.isLayout
        ? board.Grids.Select(static grid => grid.Children[0]).FirstOrDefault(cell => cell.Get<GridItem>()!.HasRoomFor(row.templateItemNum))
        : board.Grids[row.Grid_id].Children[row.index_ofGridId];

    public void InitInfo(DragSpriteInfo info, DragManager manager, Art? picture)
    {
        (row, board, home) = (info, manager, Object.Parent);
        image.Art = picture;
        if (picture == null)
            image.Opacity = 0;
        hand.Lifted.Add(PickUp);
        hand.Dropped.Add(Drop);
    }

    /// <summary>Slides back to its waiting place.</summary>
    public void RestPosition() => SlideTo(home!);

    /// <summary>Takes the size of its cell; a length takes that of its picture.</summary>
    public void SetOnDragSizeDelta() => Object.Size = board.isLayout ? Vector2.Zero : board.SizeOf(row);

    /// <summary>It is heard to land.</summary>
    public static void OnRight() => GameSounds.Land();

    /// <summary>A piece that was in the air when its page was hidden is back in its place.</summary>
    protected override void OnShown()
    {
        if (home != null && Object.Parent == board.Object)
            RestPosition();
    }

    private void PickUp()
    {
        cell?.SubtractNum(row.templateItemNum);
        cell = null;
        GameSounds.Tap();
        Object.PutUnder(board.Object, keepPlace: true);
        SetOnDragSizeDelta();
        Object.Scale = new(1.1f);
        group.Opacity = 0.8f;
    }

    private void Drop(SceneObject? grid)
    {
        if (grid == null)
        {
            RestPosition();
            return;
        }
        if (grid.Get<Picture>() is { } area)
            area.InkTo(shade, 0.1).Legs(4).Then(() => area.Ink = SKColors.Transparent);
        if (board.isLayout)
            SetParentByLayout(grid.Children[0]);
        else
            SetParentAndPosition(grid);
    }

    private void SetParentAndPosition(SceneObject grid)
    {
        if (grid.SiblingIndex != row.Grid_id || row.index_ofGridId >= grid.Children.Count)
        {
            OnWrong();
            return;
        }
        var place = board.isGridItemSequence
            ? grid.Children.FirstOrDefault(static free => free.Children.Count == 0)
            : grid.Children[row.index_ofGridId];
        if (place == null)
        {
            RestPosition();
            return;
        }
        var landing = SlideTo(place);
        if (!place.Get<GridItem>()!.CheckRightOrError(row.Grid_id, row.index_ofGridId))
        {
            OnWrong();
            return;
        }
        U.Log("填入正确");
        group.TakesHits = false;
        OnRight();
        board.ShowNextTransform(row.Grid_id);
        board.Await(landing, row.Grid_id);
    }

    private void SetParentByLayout(SceneObject place)
    {
        Object.PutUnder(place);
        Object.Scale = Vector2.One;
        group.Opacity = 1;
        var lengths = place.Get<GridItem>()!;
        if (!lengths.CheckResultWithLayout(row.templateItemNum))
        {
            OnWrong();
            return;
        }
        U.Log("填入 元素");
        cell = lengths;
        OnRight();
        if (cell.IsRight)
            board.CheckSuccessLevel(place.Parent!.SiblingIndex);
    }

    private void OnWrong()
    {
        GameSounds.Wrong();
        U.Log("错误...并记录次数");
        LevelManager.Instance?.GetWrong($"题目：{home!.SiblingIndex}", "");
        UIMenuControl.Instance.PlayWrongAudioTip();
        RestPosition();
    }

    private Motion SlideTo(SceneObject place)
    {
        foreach (var motion in Engine.Motions.Of(Object))
            motion.Kill();
        Object.PutUnder(place, keepPlace: true);
        Object.Scale = Vector2.One;
        Object.Turn = 0;
        Object.Size = place.Extent;
        group.Opacity = 1;
        return Object.MoveLocalTo(Vector2.Zero, SlideSeconds);
    }
}
