namespace Zuzu;

/// <summary>The device was turned to its other long side.</summary>
public class DeviceOrientationChangedMessage(DeviceOrientation oldOrientation, DeviceOrientation newOrientation) : BaseMessage
{
    public DeviceOrientation OldDeviceOrientation = oldOrientation;
    public DeviceOrientation NewDeviceOrientation = newOrientation;

    public override string ToString() =>
        $"DeviceOrientationChangedMessage Old: {OldDeviceOrientation}, New: {NewDeviceOrientation}";
}
