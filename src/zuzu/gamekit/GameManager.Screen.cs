using System.Numerics;
using Stage;

namespace Zuzu;

// The size of the screen, and what it shows of a world.
public partial class GameManager
{
    /// <summary>Seconds between two looks at the size of the screen; 0 for none.</summary>
    public float DisplayChangeCheckDelay = 0.5f;

    /// <summary>Hears of every new size of the screen.</summary>
    public Action<Vector2>? OnResolutionChange { get; set; }

    // as of the last SetDisplayProperties
    public Vector2 WorldBottomLeftPosition { get; private set; }
    public Vector2 WorldTopRightPosition { get; private set; }
    public Vector2 WorldSize => WorldTopRightPosition - WorldBottomLeftPosition;

    /// <summary>1 for a screen of 4:3, more for a wider one.</summary>
    public float AspectRatioMultiplier { get; private set; }

    /// <summary>Measures what is seen of the scene's world; without one, the screen.</summary>
    public void SetDisplayProperties()
    {
        var size = Engine.Screen.Size;
        Matrix3x2.Invert(Scenes.First<Stage.World>()?.ToScreen ?? Matrix3x2.Identity, out var toWorld);
        WorldBottomLeftPosition = Vector2.Transform(Vector2.Zero, toWorld);
        WorldTopRightPosition = Vector2.Transform(size, toWorld);
        AspectRatioMultiplier = size.X / size.Y * 0.75f;
    }

    private IEnumerator<Wait> WatchScreen()
    {
        var size = Engine.Screen.Size;
        while (true)
        {
            if (size != Engine.Screen.Size)
            {
                SafeQueueMessage(new ResolutionChangedMessage(size, Engine.Screen.Size));
                size = Engine.Screen.Size;
                OnResolutionChange?.Invoke(size);
            }
            yield return Wait.Seconds(DisplayChangeCheckDelay);
        }
    }
}
