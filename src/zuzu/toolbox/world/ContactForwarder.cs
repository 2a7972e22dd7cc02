using Stage;

namespace Zuzu;

/// <summary>Passes on the contacts of its object's zone. Between two bodies a contact is a collision.</summary>
public abstract class ContactForwarder : Component
{
    protected void Forward(Signal<SceneObject> contact, Func<Action<Body>?> collision, Func<Action<Zone>?> touch) =>
        contact.Add(other =>
        {
            if (Get<Body>() != null && other.Get<Body>() is { } body)
                collision()?.Invoke(body);
            else if (other.Get<Zone>() is { } zone)
                touch()?.Invoke(zone);
        });
}
