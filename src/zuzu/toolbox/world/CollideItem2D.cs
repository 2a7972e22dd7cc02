/*
 * Offers the zone's contacts under callback names that end in 2D, with the sorting into collision
 * and touch left to Forward.
 */
using Stage;

namespace Zuzu;

/// <summary>The stage is flat, so this hears just what a <see cref="CollideItem"/> does.</summary>
public sealed class CollideItem2D : ContactForwarder
{
    public Action<Body>? CallBack_CollisionEnter2D, CallBack_CollisionStay2D, CallBack_CollisionExit2D;
    public Action<Zone>? CallBack_ColliderEnter2D, CallBack_ColliderStay2D, CallBack_ColliderExit2D;

    protected override void OnCreated()
    {
        var zone = Object.Need<Zone>();
        // When both objects have a body the touch callback stays silent, even if no collision
        // callback is set.
        Forward(zone.Entered, () => CallBack_CollisionEnter2D, () => CallBack_ColliderEnter2D);
        Forward(zone.Stayed, () => CallBack_CollisionStay2D, () => CallBack_ColliderStay2D);
        Forward(zone.Exited, () => CallBack_CollisionExit2D, () => CallBack_ColliderExit2D);
    }
}
