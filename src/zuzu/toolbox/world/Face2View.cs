using Stage;

namespace Zuzu;

/// <summary>Turns with the camera, and so stands upright on the screen.</summary>
public sealed class Face2View : Component
{
    /// <summary>If not set, the camera of the scene's first world; without any the object is left alone.</summary>
    public SceneObject? transformCameraView;

    protected override void OnCreated() => transformCameraView ??= Scenes.First<Stage.World>()?.Camera;

    protected override void OnLateFrame()
    {
        if (transformCameraView.Live() is { } camera)
            Object.WorldTurn = camera.WorldTurn;
    }
}
