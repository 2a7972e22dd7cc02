using Stage;

namespace Zuzu;

/// <summary>Moves past to the left and comes in again on the right, over and over.</summary>
public sealed class Passing : Component
{
    /// <summary>Units a second; what is far away is slow.</summary>
    public float speed = 100;

    protected override void OnFrame()
    {
        var at = Object.At;
        var edge = (Engine.Screen.Size.X + Object.Extent.X) / 2;
        at.X -= speed * (float)Clock.Step;
        Object.At = at.X < -edge ? at with { X = at.X + 2 * edge } : at;
    }
}
