using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A ball of the gallery's world that hops when it is tapped, and says what it touches.</summary>
public sealed class ToolboxSamples : Component, IInputEventResponse
{
    public Label note = null!;
    public Vector2 hop;

    /// <summary>Shown when the page's first sum has won the part.</summary>
    public SceneObject won = null!;

    public void OnPress(Vector2 touchScreenPos, Vector3 touchRayHitPos) => Object.Scale = new(0.9f);

    public void OnRelease(Vector2 touchScreenPos, Vector3 touchRayHitPos) => Object.Scale = Vector2.One;

    public void OnRightPress(Vector2 touchScreenPos, Vector3 touchRayHitPos) => note.Text = "right button";

    public void OnClick(Vector2 touchScreenPos, Vector3 touchRayHitPos)
    {
        ToolKit.ChangeRigiddody2d_BodyType(Get<Body>()!, BodyType.Dynamic);
        ToolKit.AddForceForRigidbody2D(Get<Body>()!, hop, 1);
    }

    protected override void OnFrame() => won.Visible = LevelManager.Instance is { IsLevelFinished: true };

    protected override void OnCreated()
    {
        Get<CollideItem>()!.CallBack_ColliderEnter = zone => note.Text = zone.Object.Name;
        Get<CollideItem2D>()!.CallBack_CollisionEnter2D = _ => Get<Body>()!.Type = BodyType.Static;
    }
}
