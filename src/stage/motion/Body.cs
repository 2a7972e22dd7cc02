using System.Numerics;

namespace Stage;

/// <summary>Moves its object in the fixed step, in the units of what that stands in. Nothing stops it: zones only tell.</summary>
public sealed class Body : Component
{
    public BodyType Type;
    public Vector2 Speed;
    public Vector2 Gravity;
    public float Mass = 1;

    private Vector2 force;

    /// <summary>Pushes during the next fixed step.</summary>
    public void AddForce(Vector2 push) => force += push;

    /// <summary>Changes the speed at once.</summary>
    public void AddImpulse(Vector2 push)
    {
        if (Type == BodyType.Dynamic)
            Speed += push / Mass;
    }

    protected internal override void OnFixedStep()
    {
        const float seconds = (float)Clock.FixedStep;
        AddImpulse((force + Gravity * Mass) * seconds);
        force = Vector2.Zero;
        if (Type == BodyType.Static)
            Speed = Vector2.Zero;
        else if (Speed != Vector2.Zero)
            Object.At += Speed * seconds;
    }
}
