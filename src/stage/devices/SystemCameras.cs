using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Stage;

/// <summary>The computer's cameras. The system is first asked for them when one is wanted.</summary>
public sealed unsafe class SystemCameras : ICameras, IDisposable
{
    private bool isStarted;

    public IReadOnlyList<CameraDevice> Find()
    {
        isStarted = isStarted || SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_CAMERA);
        using var ids = isStarted ? SDL_GetCameras() : null;
        return [.. Enumerable.Range(0, ids?.Count ?? 0).Select(index => Describe(ids![index]))];
    }

    public ICameraStream? Open(CameraDevice device, int width, int height)
    {
        var id = (SDL_CameraID)device.Id;
        // a size that the camera does not have would be stretched
        using var formats = SDL_GetCameraSupportedFormats(id);
        var spec = Enumerable.Range(0, formats?.Count ?? 0).Select(index => formats![index]).DefaultIfEmpty()
            .MinBy(format => Math.Abs(format.width - width) + Math.Abs(format.height - height));
        (spec.format, spec.colorspace) = (SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, SDL_Colorspace.SDL_COLORSPACE_SRGB);
        var camera = SDL_OpenCamera(id, &spec);
        if (camera != null)
            return new Stream(camera);
        Log.Error($"No camera: {SDL_GetError()}");
        return null;
    }

    public void Dispose()
    {
        if (isStarted)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_CAMERA);
    }

    private static CameraDevice Describe(SDL_CameraID id) => new(
        (uint)id, SDL_GetCameraName(id) ?? "", SDL_GetCameraPosition(id) == SDL_CameraPosition.SDL_CAMERA_POSITION_FRONT_FACING);

    private sealed class Stream(SDL_Camera* camera) : ICameraStream
    {
        public SKImage? Next()
        {
            var frame = SDL_AcquireCameraFrame(camera, null);
            if (frame == null)
                return null;
            var image = SKImage.FromPixelCopy(
                new SKImageInfo(frame->w, frame->h, SKColorType.Rgba8888, SKAlphaType.Opaque), frame->pixels, frame->pitch);
            SDL_ReleaseCameraFrame(camera, frame);
            return image;
        }

        public void Dispose() => SDL_CloseCamera(camera);
    }
}
