using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A bead that the child pushes along its rod. It stays under the finger, and beads in its way go with it.</summary>
public sealed class MoveMathsBead : Component
{
    private const float OpacityOnTheWay = 0.8f;

    [Child("")] private Group canvasGroup = null!;

    [Child("Highlight", Optional = true)] private SceneObject? highlight = null;

    private MathsBeadManager? _mathsBeadManager;
    private bool _isUpBead;
    private int _index_MoveGroupTrans;
    private float heightAtStart;

    /// <summary>The bead's way to its place, while it is on it.</summary>
    internal Motion? Coming { get; private set; }

    /// <summary>Shines while the bead counts.</summary>
    internal SceneObject? Highlight => highlight;

    public void InitInfo(bool isUpBead, int indexOfmoveGroup, MathsBeadManager rod) =>
        (_isUpBead, _index_MoveGroupTrans, _mathsBeadManager) = (isUpBead, indexOfmoveGroup, rod);

    /// <summary>The bead stops where it is, and looks like one that does not count.</summary>
    public void MoveError()
    {
        Coming?.Kill();
        Show(counts: false);
    }

    /// <summary>The bead looks like one that counts.</summary>
    public void MoveRight() => Show(counts: true);

    internal void Put(float height)
    {
        Coming?.Kill();
        Object.LocalAt = Object.LocalAt with { Y = height };
    }

    internal void GoTo(float height, bool counts, double secondsPerUnit)
    {
        Coming?.Kill();
        Show(counts);
        canvasGroup.Opacity = OpacityOnTheWay;
        var way = height - Object.LocalAt.Y;
        Coming = Object.MoveLocalTo(Object.LocalAt with { Y = height }, Math.Abs(way) * secondsPerUnit)
            .Ease(Easing.Linear).Then(() => canvasGroup.Opacity = 1);
    }

    /// <summary>Jumps back to where it rests.</summary>
    internal void Return(Vector2 rest)
    {
        MoveError();
        Object.LocalAt = rest;
    }

    protected override void OnPointerDown(Pointer pointer) => _mathsBeadManager?.Land();

    protected override void OnPointerBeginDrag(Pointer pointer) => heightAtStart = Object.LocalAt.Y;

    protected override void OnPointerDrag(Pointer pointer) =>
        _mathsBeadManager?.Hold(this, heightAtStart + HeightOf(pointer.At) - HeightOf(pointer.PressedAt));

    protected override void OnPointerEndDrag(Pointer pointer) =>
        _mathsBeadManager?.Release(this, pointer.Phase == PointerPhase.Cancelled ? 0 : pointer.At.Y - pointer.PressedAt.Y);

    private float HeightOf(Vector2 screenPoint) => Object.Parent!.FromScreen(screenPoint).Y;

    private void Show(bool counts)
    {
        canvasGroup.Opacity = 1;
        _mathsBeadManager?.ChangeColorOnMove(_isUpBead, counts, _index_MoveGroupTrans);
    }
}
