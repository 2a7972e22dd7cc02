using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The close-up: a frame in which the child watches the rival that its skill works on, wherever that is.</summary>
public sealed class SkillCamera : SingleFramework<SkillCamera>
{
    private const double Seconds = 0.2;

    /// <summary>The frame on the screen; it has no size while it is closed.</summary>
    public SceneObject targetTrans = null!;

    /// <summary>From the rival to the middle of the picture.</summary>
    public Vector2 offsetV3;

    public float smoothTime;

    [Child("Camera")] private Follower camera = null!;
    [Child("Camera/BG")] private Picture background = null!;

    private Motion? scaling;

    public Follower cameraSkill { get => camera; set => camera = value; }

    /// <summary>What is seen behind the track.</summary>
    public Picture BGSprite { get => background; set => background = value; }

    /// <summary>Opens the frame, if it is not open, and follows an object in it.</summary>
    public void CamerFollowTar(SceneObject followed)
    {
        (camera.Target, camera.Offset, camera.SmoothTime) = (followed, offsetV3, smoothTime);
        camera.Object.Visible = true;
        ScaleFrame(1).Ease(Easing.OutBack);
    }

    public void CloseCamerFollow() => ScaleFrame(0).Then(() => camera.Target = null);

    private Motion ScaleFrame(float scale)
    {
        scaling?.Kill();
        return scaling = targetTrans.ScaleTo(scale, Seconds).OwnedBy(this);
    }
}
