using System.Numerics;

namespace Zuzu;

/// <summary>What <see cref="InputEvent"/> tells a zone: where the press began on the screen, and the last hit in the world.</summary>
public interface IInputEventResponse
{
    void OnPress(Vector2 touchScreenPos, Vector3 touchRayHitPos);
    void OnRelease(Vector2 touchScreenPos, Vector3 touchRayHitPos);
    void OnRightPress(Vector2 touchScreenPos, Vector3 touchRayHitPos);

    /// <summary>Comes before the release, if that is over the same zone.</summary>
    void OnClick(Vector2 touchScreenPos, Vector3 touchRayHitPos);
}
