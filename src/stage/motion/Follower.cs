using System.Numerics;

namespace Stage;

/// <summary>Keeps its object with another one as on a spring that never swings past: how a camera follows a figure.</summary>
public sealed class Follower : Component
{
    private Vector3 velocity;

    /// <summary>What is followed; without one the object stays where it is.</summary>
    [Stored]
    public SceneObject? Target { get; set; }

    /// <summary>From the target to where the object comes to rest.</summary>
    [Stored]
    public Vector2 Offset { get; set; }

    /// <summary>About the seconds that it lags behind; 0 for not at all.</summary>
    [Stored]
    public float SmoothTime { get; set; }

    protected internal override void OnLateFrame()
    {
        if (Target.Live() is not { } target)
            return;
        var goal = target.WorldAt + Offset;
        Object.WorldAt = goal + Spring(new(Object.WorldAt - goal, 0), ref velocity, SmoothTime, (float)Clock.Step).AsVector2();
    }

    /// <summary>What is left of a gap after some seconds of a critically damped spring.</summary>
    public static Vector3 Spring(Vector3 gap, ref Vector3 velocity, float smoothTime, float seconds)
    {
        if (smoothTime <= 0)
            return Vector3.Zero;
        var rate = 2 / smoothTime;
        var decay = MathF.Exp(-rate * seconds);
        var push = (velocity + rate * gap) * seconds;
        velocity = (velocity - rate * push) * decay;
        return (gap + push) * decay;
    }
}
