/*
 * Wires the zone's three contact signals to callbacks that other code assigns, one for a body and
 * one for a zone each.
 */
using Stage;

namespace Zuzu;

/// <inheritdoc/>
public sealed class CollideItem : ContactForwarder
{
    public Action<Body>? CallBack_CollisionEnter, CallBack_CollisionStay, CallBack_CollisionExit;
    public Action<Zone>? CallBack_ColliderEnter, CallBack_ColliderStay, CallBack_ColliderExit;

    protected override void OnCreated()
    {
        var zone = Object.Need<Zone>();
        // The lambdas read the field at each contact, so a callback set after creation is still
        // heard.
        Forward(zone.Entered, () => CallBack_CollisionEnter, () => CallBack_ColliderEnter);
        Forward(zone.Stayed, () => CallBack_CollisionStay, () => CallBack_ColliderStay);
        Forward(zone.Exited, () => CallBack_CollisionExit, () => CallBack_ColliderExit);
    }
}
