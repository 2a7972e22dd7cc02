using Stage;

namespace Zuzu;

/// <summary>A page that fills the screen and keeps its whole design in view, on narrow screens and on wide ones.</summary>
public sealed class UGUICanvas : Component
{
    public float standard_width = 1920;
    public float standard_height = 1080;

    public float device_width { get; private set; }
    public float device_height { get; private set; }

    /// <summary>How many times narrower than the design the screen is; 0 when it is not.</summary>
    public float adjustor { get; private set; }

    protected override void OnFirstFrame()
    {
        var screen = Engine.Screen.Size;
        (device_width, device_height) = (screen.X, screen.Y);
        var (design, shape) = (standard_width / standard_height, device_width / device_height);
        adjustor = shape < design ? design / shape : 0;
        var scale = adjustor != 0 ? device_width / standard_width : device_height / standard_height;
        Object.AnchorMin = Object.AnchorMax = new(0.5f);
        (Object.Size, Object.Scale) = (screen / scale, new(scale));
    }
}
