/*
 * Each late frame moves the camera object towards the target's place plus an offset, with the
 * spring's speed kept in velocityV3 from one frame to the next.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Draws a camera after a target, as on a spring; the third number is the depth.</summary>
public sealed class CameraFollow : Component
{
    public SceneObject follwCamera = null!;
    public SceneObject target = null!;
    public Vector3 offsetV3;
    public Vector3 velocityV3 = Vector3.One;
    public float smoothTime = 0.1f;

    public Vector3 OffsetV3 { get => offsetV3; set => offsetV3 = value; }
    public Vector3 VelocityV3 { get => velocityV3; set => velocityV3 = value; }

    protected override void OnLateFrame()
    {
        if (target.Removed)
            return;
        var goal = PlaceOf(target) + offsetV3;
        // The spring works on the way still left, and adding the goal makes a place of it again:
        // camera 10, goal 4 hands it 6, and an answer of 5 puts the camera at 9.
        var place = goal + Follower.Spring(PlaceOf(follwCamera) - goal, ref velocityV3, smoothTime, (float)Clock.Step);
        (follwCamera.WorldAt, follwCamera.Depth) = (place.AsVector2(), place.Z);
    }

    private static Vector3 PlaceOf(SceneObject thing) => new(thing.WorldAt, thing.Depth);
}
