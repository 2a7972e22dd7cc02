using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A piece of scenery that drifts to the left and begins again, faster while the child runs.</summary>
public abstract class ScrollingPiece : Component
{
    private const float Lead = 1;
    private const float SpeedUp = 0.15f;
    private const float SlowDown = 0.2f;

    /// <summary>Falls back to its normal speed at once when the child stops.</summary>
    public bool isStatic;

    /// <summary>Seconds before it begins to move.</summary>
    public float dellayTime = 0.1f;

    /// <summary>Where it jumps back.</summary>
    public Vector2 endV3;

    /// <summary>Where it jumps back to; if not given, where it starts.</summary>
    public Vector2 restV3;

    public float normalSpeed;

    /// <summary>The speed that it has now.</summary>
    public float changeSpeed;

    /// <summary>How far a speed of 1 takes it in a second. Less is further away.</summary>
    public float stride = 1;

    private bool isBeginMove;
    private Vector2 dirV3;

    /// <summary>How fast the child runs: 0 while it does not, null when there is none.</summary>
    protected abstract float? ChildSpeed { get; }

    /// <summary>Puts the piece back once it is past its end.</summary>
    public void ItemRestPos()
    {
        if (Object.At.X < endV3.X)
            Object.At = restV3;
    }

    protected override void OnCreated()
    {
        if (restV3 == Vector2.Zero)
            restV3 = Object.At;
    }

    protected override void OnFirstFrame()
    {
        dirV3 = endV3 == restV3 ? Vector2.Zero : Vector2.Normalize(endV3 - restV3);
        this.Later(dellayTime, () => isBeginMove = true);
    }

    protected override void OnFixedStep()
    {
        if (!isBeginMove)
            return;
        changeSpeed = ChildSpeed switch
        {
            > 0 and { } running => changeSpeed < running + Lead ? changeSpeed + SpeedUp : running + Lead,
            not null when !isStatic && changeSpeed > normalSpeed => changeSpeed - SlowDown,
            _ => normalSpeed,
        };
        Object.Move(dirV3 * changeSpeed * stride * (float)Clock.FixedStep);
        ItemRestPos();
    }
}
