using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A picture that is dragged and tells where it was dropped. What that means is for its owner to say.</summary>
public sealed class DragItem : Component
{
    private const float LiftedScale = 1.2f;
    private const float LiftedOpacity = 0.8f;

    /// <summary>Only a <see cref="PutDownItem"/> of the same id takes it.</summary>
    public int ItemId;

    /// <summary>It can be dragged off its place again.</summary>
    public bool CanDragOnPutDown;

    /// <summary>Where it is not taken, it jumps back.</summary>
    public bool isReturn;

    /// <summary>It is bigger and paler while it is dragged.</summary>
    public bool isShowDragEffect;

    /// <summary>It does not feel the finger.</summary>
    public bool isClose;

    /// <summary>Its picture; that of its own object if not said.</summary>
    public Picture? image;

    /// <summary>A place has taken it.</summary>
    public readonly Signal<Landing> OnPutDown = new();

    /// <summary>It was not taken: by which place, if it was dropped on one.</summary>
    public readonly Signal<SceneObject?> OnPutDownFalse = new();

    public readonly Signal OnBegingDrag = new();
    public readonly Signal OnDraging = new();

    /// <summary>For its owner to raise.</summary>
    public readonly Signal OnEndingDrag = new();

    /// <summary>It is dragged off its place.</summary>
    public readonly Signal OnDragOut = new();

    public readonly Signal OnPointerDownHandler = new();

    private bool isHeld;
    private Vector2 originPos;
    private Vector2 initialSize;
    private Vector2? lastPos;

    /// <summary>An item and the place that has taken it.</summary>
    public sealed record Landing(SceneObject Place, SceneObject Item);

    /// <summary>The place that it sits on.</summary>
    public PutDownItem? putDownItem { get; private set; }

    /// <summary>Frees it from its place.</summary>
    public void Reset()
    {
        if (putDownItem == null)
            return;
        putDownItem.isPutDown = false;
        putDownItem = null;
        image?.TakesHits = true;
    }

    /// <summary>In a lesson it jumps under the finger; elsewhere it is held where it was taken.</summary>
    public void SetDraggedPosition(Pointer pointer)
    {
        if (Global.isStudying)
            Object.ScreenAt = pointer.At;
        else if (lastPos is { } before)
            Object.ScreenAt += pointer.At - before;
        lastPos = pointer.At;
    }

    protected override void OnPointerDown(Pointer pointer)
    {
        if (!isClose)
            OnPointerDownHandler.Raise();
    }

    protected override void OnPointerBeginDrag(Pointer pointer)
    {
        if (isClose)
            return;
        image ??= Get<Picture>();
        (isHeld, originPos, initialSize) = (true, Object.WorldAt, Object.Scale);
        if (CanDragOnPutDown && putDownItem != null)
        {
            OnDragOut.Raise();
            Reset();
        }
        OnBegingDrag.Raise();
        image?.TakesHits = false;
        ShowLifted(true);
        SetDraggedPosition(pointer);
    }

    protected override void OnPointerDrag(Pointer pointer)
    {
        if (isClose || !isHeld)
            return;
        SetDraggedPosition(pointer);
        OnDraging.Raise();
    }

    protected override void OnPointerEndDrag(Pointer pointer)
    {
        if (!isHeld)
            return;
        if (isClose)
        {
            LetGo();
            return;
        }
        SetDraggedPosition(pointer);
        LetGo();
        var place = pointer.Phase == PointerPhase.Cancelled ? null : pointer.Under?.Get<PutDownItem>();
        if (place != null && place.ItemId == ItemId && place is not { isPutOnly: true, isPutDown: true })
        {
            SitOn(place);
            return;
        }
        if (isReturn)
            Object.WorldAt = originPos;
        OnPutDownFalse.Raise(place?.Object);
    }

    protected override void OnHidden()
    {
        if (!isHeld)
            return;
        LetGo();
        if (isReturn)
            Object.WorldAt = originPos;
    }

    private void SitOn(PutDownItem place)
    {
        putDownItem = place;
        place.isPutDown = true;
        Object.ScreenAt = place.Object.ScreenAt;
        image?.TakesHits = CanDragOnPutDown;
        OnPutDown.Raise(new(place.Object, Object));
    }

    private void LetGo()
    {
        (isHeld, lastPos) = (false, null);
        image?.TakesHits = true;
        ShowLifted(false);
    }

    private void ShowLifted(bool lifted)
    {
        if (!isShowDragEffect)
            return;
        Object.Scale = lifted ? initialSize * LiftedScale : initialSize;
        image?.Opacity = lifted ? LiftedOpacity : 1;
    }
}
