using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Makes a carousel of a sideways list: the middle item is the biggest, and the list comes to rest on one.</summary>
public sealed class ScrollViewDrag : Component
{
    private const float DesignWidth = 1920;
    private const float Seconds = 0.3f;

    /// <summary>The scale in the middle while the list moves.</summary>
    private const float Peak = 1.7f;

    /// <summary>An item that glides this near to the middle is put exactly there.</summary>
    private const float Near = 6;

    /// <summary>The way over which an item loses its own size once; also the speed below which the list seeks an item.</summary>
    public float clampDistance = 200;

    /// <summary>The biggest and the smallest scale of an item.</summary>
    public float scalef = Peak, scalef_Min = 1;

    /// <summary>Small items are faint too.</summary>
    public bool isChangeAlpha = true;

    [Child("")] private ScrollArea scrollViewRect = null!;

    private float lastDistance;
    private Motion? centring;

    /// <summary>The item that the list comes to rest on.</summary>
    public int indexItem { get; private set; }

    /// <summary>How far right of the middle that item was when the glide began.</summary>
    public float distanceX { get; private set; }

    /// <summary>The list glides towards that item.</summary>
    public bool ismove { get; private set; }

    /// <summary>The list was let go and still runs by itself.</summary>
    public bool isEndDrag { get; private set; }

    private SceneObject transContent => scrollViewRect.Content!;
    private SceneObject transView => transContent.Parent!;
    private IReadOnlyList<SceneObject> Items => transContent.Children;

    /// <summary>The middle of an object's rectangle, in its space.</summary>
    public static Vector2 GetWidgetWorldPoint(SceneObject target) =>
        Vector2.Transform(
            target.LocalAt + (new Vector2(0.5f) - target.Pivot) * target.Extent, target.Parent?.World ?? Matrix3x2.Identity);

    /// <summary>A point of an object's space, in the object's own units.</summary>
    public static Vector2 GetWorldPointInWidget(SceneObject target, Vector2 worldPoint) =>
        target.FromScreen(Vector2.Transform(worldPoint, target.Space.ToScreen));

    /// <summary>To be called when the items have changed.</summary>
    public void Init()
    {
        Engine.Settle();
        SetItemAtCentre();
        SizeItems(scalef);
    }

    /// <summary>Lets the list glide to the item that is nearest to the middle.</summary>
    public void SetItemAtCentre()
    {
        if (Items.Count == 0)
            return;
        indexItem = Items.Index().MinBy(each => MathF.Abs(Offset(each.Item))).Index;
        distanceX = Offset(Items[indexItem]);
        (lastDistance, ismove) = (MathF.Abs(distanceX), true);
        scrollViewRect.Velocity = new(-distanceX / Seconds, 0);
    }

    /// <summary>Centres <see cref="indexItem"/>; if asked to, it first makes one item the only big one.</summary>
    public void SetItemPosOnClose(int index, bool isChangeScale)
    {
        for (var i = 0; isChangeScale && i < Items.Count; i++)
            Show(Items[i], i == index ? scalef : scalef_Min, i == index ? 1 : 0.5f);
        CenterOnItemIndex(indexItem);
    }

    public void CenterOnItemIndex(int index) => CenterOnItem(Items[index]);

    public void CenterOnItem(SceneObject target)
    {
        RestInfo();
        var offset = GetWorldPointInWidget(transContent, GetWidgetWorldPoint(transView))
            - GetWorldPointInWidget(transContent, GetWidgetWorldPoint(target));
        var room = transContent.Extent - transView.Extent;
        var shares = new Vector2(room.X > 0 ? offset.X / room.X : 0, room.Y > 0 ? offset.Y / room.Y : 0);
        var goal = Vector2.Clamp(scrollViewRect.Place - shares, Vector2.Zero, Vector2.One);
        centring = new Tween<Vector2>(this, () => scrollViewRect.Place, ScrollTo, goal, Seconds, Vector2.Lerp).OwnedBy(this);
    }

    /// <summary>Stops whatever moves the list.</summary>
    public void RestInfo()
    {
        centring?.Kill();
        (ismove, isEndDrag, scrollViewRect.Velocity) = (false, false, Vector2.Zero);
    }

    protected override void OnCreated() => clampDistance *= Math.Min(1, Engine.Screen.Size.X / DesignWidth);

    protected override void OnFirstFrame() => Init();

    protected override void OnPointerBeginDrag(Pointer pointer) => RestInfo();

    protected override void OnPointerEndDrag(Pointer pointer) => isEndDrag = true;

    protected override void OnLateFrame()
    {
        if (isEndDrag && MathF.Abs(scrollViewRect.Velocity.X) < clampDistance)
        {
            isEndDrag = false;
            SetItemAtCentre();
        }
        if (scrollViewRect.Velocity.X != 0)
            SizeItems(Peak);
        if (ismove)
            WatchGlide();
    }

    /// <summary>The glide ends near the middle, beyond it, or where the list stops short of it. If its item has left, it seeks another.</summary>
    private void WatchGlide()
    {
        if (indexItem >= Items.Count)
        {
            RestInfo();
            SetItemAtCentre();
            return;
        }
        var distance = MathF.Abs(Offset(Items[indexItem]));
        if (distance <= Near || distance > lastDistance || scrollViewRect.Velocity.X == 0)
            SetItemPosOnClose(indexItem, isChangeScale: false);
        lastDistance = Math.Min(lastDistance, distance);
    }

    private void ScrollTo(Vector2 place)
    {
        scrollViewRect.Place = place;
        SizeItems(Peak);
    }

    private float Offset(SceneObject item) => item.WorldAt.X - transView.WorldAt.X;

    private void SizeItems(float peak)
    {
        for (var i = 0; i < Items.Count; i++)
        {
            var scale = Math.Max(scalef_Min, Math.Min(scalef, peak - MathF.Abs(Offset(Items[i])) / clampDistance));
            Show(Items[i], scale, scale - 0.5f);
        }
    }

    private void Show(SceneObject item, float scale, float opacity)
    {
        item.Scale = new(scale);
        if (isChangeAlpha)
            item.Need<Group>().Opacity = opacity;
    }
}
