using Stage;

namespace Zuzu;

/// <summary>A strip of pages that is swiped, or goes on by itself; a row of dots says which one is in view.</summary>
public sealed class SwipeTool : Component
{
    private const double Slides = 0.5, Arrives = 0.51;
    private const float DotDistance = 50;

    /// <summary>The width of a page.</summary>
    public int ItemW;

    /// <summary>Goes on by itself, after <see cref="LoopTime"/> seconds.</summary>
    public bool IsLoop = true;

    public float LoopTime = 5;
    public int PageIndex;

    /// <summary>The last page that can be reached; 0 for all.</summary>
    public int MaxIndex;

    /// <summary>Holds the pages; none for the strip itself.</summary>
    public SceneObject? content;

    public bool HavePoint = true;

    /// <summary>Holds the dots.</summary>
    public SceneObject? point_Pre;

    /// <summary>Is copied for each dot; its first child marks the page in view.</summary>
    public SceneObject? itemPoint;

    private Motion? lunboTween;

    /// <summary>The strip that slides.</summary>
    [Stored(Required = true)]
    public SceneObject? SwipeObj { get; set; }

    public bool isMoveing { get; private set; }

    private bool HasNext => PageIndex + 1 < (content ?? SwipeObj)!.Children.Count && (MaxIndex == 0 || PageIndex < MaxIndex);

    public void OnSwipe(Side direction)
    {
        if (direction == Side.Left && HasNext)
            Step(1);
        else if (direction == Side.Right && PageIndex > 0)
            Step(-1);
    }

    /// <summary>Has the strip go on by itself in a while.</summary>
    public void lunbo()
    {
        lunboTween?.Kill();
        lunboTween = this.Later(LoopTime, () => OnSwipe(Side.Left));
    }

    /// <summary>Makes the dots if there are none, and marks that of the page in view.</summary>
    public void InitPoint()
    {
        if (!HavePoint || point_Pre == null || itemPoint == null)
            return;
        if (point_Pre.Children.Count == 0)
            MakeDots(SwipeObj!.Children.Count);
        for (var i = 0; i < point_Pre.Children.Count; i++)
            point_Pre.Children[i].Children[0].Visible = i == PageIndex;
    }

    /// <summary>Counts from the first page again and makes new dots; the caller puts the strip back.</summary>
    public void RestUI()
    {
        PageIndex = 0;
        if (point_Pre != null)
            ToolKit.DestroyImmediateAllChild(point_Pre);
    }

    protected override void OnFirstFrame()
    {
        if (IsLoop)
            lunbo();
    }

    protected override void OnFrame() => InitPoint();

    protected override void OnHidden() => lunboTween?.Kill();

    private void Step(int pages)
    {
        if (isMoveing)
            return;
        lunboTween?.Kill();
        isMoveing = true;
        SwipeObj!.MoveXTo(SwipeObj!.At.X - pages * ItemW, Slides).OnRealTime().OwnedBy(this);
        this.Later(Arrives, () => Arrive(pages));
    }

    private void Arrive(int pages)
    {
        (isMoveing, PageIndex) = (false, PageIndex + pages);
        InitPoint();
        if (IsLoop && Active)
            lunbo();
    }

    private void MakeDots(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var dot = itemPoint!.Copy(point_Pre);
            (dot.Visible, dot.At) = (true, new((i - count * 0.5f) * DotDistance, 0));
        }
    }
}
