using Stage;

namespace Farm;

/// <summary>Flies over the screen; its step is made of small methods and accessors, like those of the app's pages.</summary>
public sealed class Bird : Component
{
    private static int birds;

    private readonly int number = birds++;
    private float age;

    private bool IsTired => age % 10 > 9;

    private float Speed => 50 + (number + birds) % 10;

    private float Height => 500 + 20 * MathF.Sin(age + number);

    protected override void OnFrame()
    {
        age += (float)Clock.Step;
        if (IsTired)
            return;

        Fly();
        if (HasLeft())
            Turn();
    }

    private void Fly() => Object.At = new(Object.At.X + Speed * (float)Clock.Step, Height);

    private bool HasLeft() => Object.At.X > Engine.Screen.Size.X;

    private void Turn() => Object.At = new(0, Height);
}
