/*
 * Polls the pointers each frame and turns them into calls on the zone that was hit. Press keeps
 * that zone in held and the screen point in pressedAt; Release compares held with the zone now
 * under the pointer, then clears both. The hit position is static, so all instances share it, and
 * a miss leaves the last one standing.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Stands on a world, and tells the frontmost zone under the pointer of presses that no page takes.</summary>
public sealed class InputEvent : Component
{
    private Stage.World? world;
    private SceneObject? held;
    private Vector2 pressedAt;
    private bool isDragging;

    /// <summary>Where a zone was hit last.</summary>
    public static Vector3 inputHitPos { get; private set; }

    /// <summary>For those who hear presses to share.</summary>
    public static SceneObject? goPointedAt { get; set; }

    /// <summary>The way since the press, while it lasts.</summary>
    public Vector2 DragVector => isDragging ? Input.Primary.At - pressedAt : Vector2.Zero;

    /// <summary>
    /// Looked up at each use, so a zone removed during the press is no longer called.
    /// </summary>
    private IInputEventResponse? Listener => held.Live()?.Get<IInputEventResponse>();

    protected override void OnFirstFrame() => world = Get<Stage.World>();

    protected override void OnFrame()
    {
        var (first, right) = (Input.Primary, Input.Mouse(PointerButton.Right));
        if (BeginsOnPage(first) || BeginsOnPage(right) || BeginsOnPage(Input.Mouse(PointerButton.Middle)))
            return;
        if (first.Phase == PointerPhase.Began)
        {
            isDragging = true;
            Press(first.At)?.OnPress(pressedAt, inputHitPos);
        }
        else if (first.Phase == PointerPhase.Ended)
            Release(first.At);
        if (right.Phase == PointerPhase.Began)
            Press(right.At)?.OnRightPress(pressedAt, inputHitPos);
    }

    /// <summary>
    /// Only the frame in which a press begins counts, so a press begun on a zone may end over a
    /// page and still be released.
    /// </summary>
    internal static bool BeginsOnPage(Pointer pointer) => pointer is { Phase: PointerPhase.Began, Under.Space: not Stage.World };

    private IInputEventResponse? Press(Vector2 at)
    {
        (pressedAt, held) = (at, Hit(at));
        return Listener;
    }

    private void Release(Vector2 at)
    {
        // Hit also renews inputHitPos: pressed on A and let go over B, A gets no click, but a
        // release with the point on B.
        if (held != null && Hit(at) == held)
            Listener?.OnClick(pressedAt, inputHitPos);
        Listener?.OnRelease(pressedAt, inputHitPos);
        (held, pressedAt, isDragging) = (null, Vector2.Zero, false);
    }

    private SceneObject? Hit(Vector2 at)
    {
        if (world == null || Scenes.ZoneAt(at, within: Object) is not { } zone)
            return null;
        // From the screen into the zone's own units, then into the world, with the zone's depth as
        // third number.
        inputHitPos = new(Vector2.Transform(zone.FromScreen(at), zone.World), zone.Depth);
        return zone;
    }
}
