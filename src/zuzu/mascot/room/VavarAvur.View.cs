using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>Where the camera looks, and how the mascot keeps up with it.</content>
public sealed partial class VavarAvur
{
    private const float Middle = 1.2f, RestingView = 1.3f, GiftView = 8.1f;
    private const float CloseEnough = 0.2f, FollowSpeed = 10;
    private const double SecondsBeforeReturn = 2;

    private static readonly Vector2 MascotPlace = new(1, -0.8f);
    private static readonly Vector2 FacingRight = Vector2.One, FacingLeft = new(-1, 1);

    /// <summary>How far the view can be dragged, and from where it returns to the middle by itself.</summary>
    private static readonly (float Left, float Right) Ends = (-5.8f, 8.58f), WideEnds = (-4.9f, 7.7f), HighEnds = (-8.2f, 10.98f), NearMiddle = (-3.1f, 5.8f);

    [Child("Camera")] private SceneObject camera = null!;

    /// <summary>Moves that the room began by itself; a tap ends them.</summary>
    private readonly List<Motion> tweens = [];
    private Motion? glide, walk;
    private double moveCameraTimer;

    /// <summary>A show leads the mascot about: the room takes no touch.</summary>
    public bool isZuzuMove { get; private set; }

    private float ViewX => camera.At.X;

    /// <summary>Turns the view to the gift shelf.</summary>
    public void MoveToGift()
    {
        if (!canClick)
            return;
        EndShow();
        Perform(LookAtGifts());
    }

    public void KillTween()
    {
        tweens.ForEach(static tween => tween.Kill());
        tweens.Clear();
    }

    private IEnumerator<Wait> LookAtGifts()
    {
        yield return Wait.For(GlideTo(GiftView, 1));
    }

    private void DragView(float way)
    {
        if (!canClick || isClickStick || isZuzuMove)
            return;
        glide?.Kill();
        camera.At = camera.At with { X = WithinRoom(ViewX + way) };
        isMoveScene = true;
        MoveZuzu1();
        MoveZuzu2();
    }

    private static float WithinRoom(float viewX)
    {
        var (left, right) = Global.isFullScene ? WideEnds : Global.isPad ? HighEnds : Ends;
        return Math.Clamp(viewX, left, right);
    }

    private void FollowView()
    {
        if (isMoveScene || isZuzuMove || !canClick || IsHiding)
        {
            moveCameraTimer = 0;
            return;
        }
        var ahead = zuzu.At.X - ViewX;
        zuzu.Scale = ahead > 0.0001f && !isSleep ? FacingLeft : FacingRight;
        if (Math.Abs(ahead) >= CloseEnough && !isSleep)
            zuzu.At -= new Vector2(ahead * SmoothStep(FollowSpeed * (float)Clock.Step), 0);
        if (ViewX < NearMiddle.Left || ViewX > NearMiddle.Right || ViewX is Middle or RestingView || glide is { Running: true })
            return;
        moveCameraTimer += Clock.Step;
        if (moveCameraTimer < SecondsBeforeReturn)
            return;
        moveCameraTimer = 0;
        tweens.Add(GlideTo(RestingView, 2));
    }

    private static float SmoothStep(float share) => share * share * (3 - 2 * share);

    private void ReturnToMiddle()
    {
        GlideTo(Middle, 0.5);
        WalkTo(MascotPlace, 0.5).Then(() => zuzu.Scale = FacingRight);
    }

    private Motion GlideTo(float x, double seconds)
    {
        glide?.Kill();
        return glide = camera.MoveXTo(x, seconds);
    }

    private Motion WalkTo(Vector2 place, double seconds)
    {
        walk?.Kill();
        return walk = zuzu.MoveTo(place, seconds);
    }
}
