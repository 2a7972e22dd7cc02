using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Knows whether the pointer is held.</summary>
public sealed class LOOK_InputListener : Component
{
    public float holdTimerMax = 0.1f;

    private double holdTimer;

    public bool isDown { get; private set; }

    /// <summary>The press has lasted long enough; it stays so until the next one.</summary>
    public bool isHold { get; private set; }

    public Vector2 currentPos => Input.Primary.At;

    protected override void OnFrame()
    {
        if (isDown)
            isHold = (holdTimer += Clock.Step) >= holdTimerMax;
        isDown = Input.Primary.Held;
        if (!isDown)
            holdTimer = 0;
    }
}
