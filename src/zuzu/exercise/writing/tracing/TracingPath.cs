using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>One segment of a digit that is traced: it fills, drains again, and has a hand show the way.</summary>
public sealed class TracingPath : Component
{
    private const double HintSeconds = 5;
    private const double DrainSeconds = 0.18;

    /// <summary>Between the draining of one segment and of the one before it.</summary>
    private const double DrainGap = 0.17;

    private const float AutoFillStep = 0.02f;

    public FillMethod fillMethod;
    public ShapeType type = ShapeType.Vertical;

    /// <summary>Degrees taken from the object's turn to get the direction of a straight segment.</summary>
    public float offset = 90;

    /// <summary>Degrees from the origin of a round filling to where the segment begins.</summary>
    public float radialAngleOffset;

    /// <summary>A straight segment fills from its other end.</summary>
    public bool flip;

    /// <summary>It goes on from the segment before without lifting the finger.</summary>
    public bool isContinueWrite;

    public BelongToStrokes belongTo;

    [Child("ImageFill")] private DigitInk _imageFill = null!;
    [Child("Start", Optional = true)] private SceneObject? _start = null;
    [Child("Continue", Optional = true)] private SceneObject? _continue = null;
    [Child("PathPosGroup", Optional = true)] private SceneObject[] hintPoints = [];

    private SceneObject _handPos = null!;
    private Motion? _tweenPath;
    private Motion? markers;
    private Motion? drain;
    private int autoFills;

    /// <summary>The amount from which it counts as traced.</summary>
    [Stored]
    public float CompleteOffset { get; set; }

    /// <summary>A round filling cannot jump ahead by more than a quarter turn.</summary>
    [Stored]
    public bool quarterRestriction { get; set; } = true;

    public int IndexOfPath => Object.SiblingIndex;

    public TracingShape TracingShape { get; private set; } = null!;

    public DigitInk ImageFill => _imageFill;

    /// <summary>Its whole stroke is written.</summary>
    public bool IsComplete { get; set; }

    /// <summary>The segment that follows in the digit.</summary>
    public TracingPath? Next => TracingShape.list_paths.ElementAtOrDefault(IndexOfPath + 1);

    public void InitInfo()
    {
        TracingShape = Object.Above<TracingShape>()!;
        _handPos = TracingShape.Hand;
        CreatTweenPath();
    }

    /// <summary>Lets a finger begin or go on here, or not.</summary>
    public void SetNumbersStatus(bool status) => (_start ?? _continue)!.Visible = status;

    /// <summary>Counts it as complete if its stroke ends with it.</summary>
    public void CheckIsComplete() => IsComplete = Next is not { isContinueWrite: true };

    /// <summary>Degrees from the segment's beginning to a direction seen from its middle; below 0 before the beginning.</summary>
    public float AngleTo(Vector2 direction)
    {
        var clockWiseSign = _imageFill.Clockwise ? 1 : -1;
        var angleOffset = _imageFill.RoundFrom switch
        {
            Side.Right => 90 * clockWiseSign,
            Side.Top => -180,
            Side.Left => -90 * clockWiseSign,
            _ => 0,
        };
        var angle = float.RadiansToDegrees(MathF.Atan2(-clockWiseSign * direction.X, -direction.Y)) + angleOffset;
        return (angle < 0 ? angle + 360 : angle) - radialAngleOffset;
    }

    /// <summary>The share of a straight segment that lies behind a place of its space.</summary>
    public float LinearFill(Vector2 place)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Object.WorldTurn - offset));
        var size = Object.Extent * Object.WorldScale;
        var way = type == ShapeType.Horizontal ? new Vector2(sin, cos) * size.X : new Vector2(cos, sin) * size.Y;
        var half = way / (flip ? -2 : 2);
        var (from, to) = (Object.WorldAt - half, Object.WorldAt + half);
        var held = Vector2.Clamp(place, Vector2.Min(from, to), Vector2.Max(from, to));
        return Vector2.Distance(held, from) / Vector2.Distance(from, to);
    }

    /// <summary>Fills the rest by itself; the faster, the more often it is asked.</summary>
    public void AutoFill()
    {
        if (autoFills++ == 0)
            Engine.Start(AutoFillRoutine(), this);
    }

    /// <summary>The stroke was broken off in a segment: that one drains first, then those before it.</summary>
    public void ResetPath(int index)
    {
        IsComplete = false;
        if (!TracingShape.enablePriorityOrder)
            SetNumbersStatus(true);
        KeepFill();
        drain = Engine.Motions.Call(Math.Max(0, index - IndexOfPath) * DrainGap, ReleaseRoutine).OnRealTime(false).OwnedBy(this);
    }

    public void ReleaseRoutine()
    {
        KeepFill();
        if (_imageFill.Amount > 0)
            drain = Engine.Motions.Count(_imageFill.Amount, 0, DrainSeconds, amount => _imageFill.Amount = amount).OwnedBy(this);
    }

    /// <summary>Ends all filling and draining that goes on by itself.</summary>
    public void KeepFill()
    {
        autoFills = 0;
        drain?.Kill();
    }

    public void RestOnRepetition()
    {
        IsComplete = false;
        SetNumbersStatus(true);
        KeepFill();
        _imageFill.Amount = 0;
    }

    /// <summary>Gets the hint ready: hand and dots wait unseen.</summary>
    public void CreatTweenPath() => DoStopTweenPath();

    /// <summary>The hand goes along the stroke, and leaves dots behind.</summary>
    public void DoPlayTweenPath()
    {
        if (hintPoints.Length == 0 || _tweenPath is { Running: true })
            return;
        if (!_handPos.Visible)
            markers = ShowMarkers();
        _handPos.At = hintPoints[0].At;
        _handPos.Visible = true;
        _tweenPath = _handPos.MoveAlong([.. hintPoints.Skip(1).Select(static point => point.At)], HintSeconds)
            .Ease(Easing.InSine).OwnedBy(this).Then(DoStopTweenPath);
    }

    public void DoStopTweenPath()
    {
        if (hintPoints.Length == 0)
            return;
        _tweenPath?.Kill();
        markers?.Kill();
        _handPos.Visible = false;
        foreach (var point in hintPoints)
            point.Children.ElementAtOrDefault(0)?.Visible = false;
    }

    protected override void OnCreated() => InitInfo();

    protected override void OnHidden()
    {
        autoFills = 0;
        DoStopTweenPath();
    }

    private IEnumerator<Wait> AutoFillRoutine()
    {
        while (autoFills > 0 && _imageFill.Amount < 1)
        {
            _imageFill.Amount += AutoFillStep * autoFills;
            yield return Wait.Frame;
        }
        autoFills = 0;
    }

    private Motion ShowMarkers()
    {
        var dots = new Sequence(this);
        foreach (var point in hintPoints.Where(static point => point.Children.Count > 0))
            dots.Call(() => Mark(point)).Pause(HintSeconds / hintPoints.Length);
        return dots.OwnedBy(this);
    }

    private void Mark(SceneObject point)
    {
        if (!_handPos.Visible)
        {
            markers?.Kill();
            return;
        }
        U.Log("xxxx   " + point.SiblingIndex);
        point.Children[0].Visible = true;
    }
}
