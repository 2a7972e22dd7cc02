using SkiaSharp;

namespace Stage;

/// <summary>The cameras of a device.</summary>
public interface ICameras
{
    IReadOnlyList<CameraDevice> Find();

    /// <summary>Switches one on, at the size that is nearest to the wished one; null when it cannot be had.</summary>
    ICameraStream? Open(CameraDevice device, int width, int height);
}

/// <param name="IsFrontFacing">It is known to look at the user.</param>
public sealed record CameraDevice(uint Id, string Name, bool IsFrontFacing);

/// <summary>A camera that is on, until it is disposed of.</summary>
public interface ICameraStream : IDisposable
{
    /// <summary>Degrees by which its pictures have to be turned clockwise to stand upright.</summary>
    float Turn => 0;

    /// <summary>Its pictures come with the lowest row first.</summary>
    bool IsUpsideDown => false;

    /// <summary>The next picture, which is the caller's; null while there is no new one.</summary>
    SKImage? Next();
}
