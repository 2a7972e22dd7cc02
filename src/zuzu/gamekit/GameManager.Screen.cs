using System.Numerics;
using Stage;

namespace Zuzu;

// The size of the screen, and what it shows of a world.
public partial class GameManager
{
    private const float UnitsPerInch = 96;

    /// <summary>Seconds between two looks at the size of the screen; 0 for none.</summary>
    public float DisplayChangeCheckDelay = 0.5f;

    public float ReferencePhysicalScreenHeightInInches = 4;

    /// <summary>How the device is held. A window always lies on its long side; a platform that can tell more sets it.</summary>
    public DeviceOrientation Orientation { get; set; } = DeviceOrientation.LandscapeLeft;

    /// <summary>Hears when the device is turned to its other long side.</summary>
    public Action<DeviceOrientation>? OnOrientationChange { get; set; }

    /// <summary>Hears of every new size of the screen.</summary>
    public Action<Vector2>? OnResolutionChange { get; set; }

    // as of the last SetDisplayProperties
    public Vector2 WorldBottomLeftPosition { get; private set; }
    public Vector2 WorldTopRightPosition { get; private set; }
    public Vector2 WorldSize => WorldTopRightPosition - WorldBottomLeftPosition;

    // a world is flat: what is seen of it is the same at every depth
    public Vector2 WorldBottomLeftPositionXYPlane => WorldBottomLeftPosition;
    public Vector2 WorldTopRightPositionXYPlane => WorldTopRightPosition;

    /// <summary>1 for a screen of the reference height, less for a higher one.</summary>
    public float PhysicalScreenHeightMultiplier { get; private set; }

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
        PhysicalScreenHeightMultiplier = ReferencePhysicalScreenHeightInInches / (size.Y / UnitsPerInch);
    }

    protected override void OnShown()
    {
        if (Instance == this && DisplayChangeCheckDelay > 0)
            Engine.Start(WatchScreen(), this);
    }

    private IEnumerator<Wait> WatchScreen()
    {
        var (size, side) = (Engine.Screen.Size, Orientation);
        while (true)
        {
            if (size != Engine.Screen.Size)
            {
                SafeQueueMessage(new ResolutionChangedMessage(size, Engine.Screen.Size));
                size = Engine.Screen.Size;
                OnResolutionChange?.Invoke(size);
            }
            if (Orientation != side && Orientation is DeviceOrientation.LandscapeLeft or DeviceOrientation.LandscapeRight)
            {
                SafeQueueMessage(new DeviceOrientationChangedMessage(side, Orientation));
                side = Orientation;
                OnOrientationChange?.Invoke(side);
            }
            yield return Wait.Seconds(DisplayChangeCheckDelay);
        }
    }
}
