using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>A picture of the library. Its size is known at once; its pixels are read in the background, as sharp as the window needs.</summary>
public sealed class Art
{
    /// <summary>A few bytes can claim to be a picture of any size; a bigger one than this is none.</summary>
    internal const long MostPixels = 1 << 26;

    /// <summary>The greatest pixel that something can be seen through: alpha is its highest byte.</summary>
    private const uint AlmostOpaque = 0xFEFFFFFF;

    private readonly Func<byte[]?> read;
    private readonly Lock gate = new();
    private readonly float density;
    private Task<SKImage?>? reading;
    private SKImage? image;
    private float sharpness;

    internal Art(string name, Vector2 size, Func<byte[]?> read, float density = 1, SKRectI slices = default)
    {
        Name = name;
        Size = size;
        Slices = slices;
        this.read = read;
        this.density = density;
    }

    public string Name { get; }

    /// <summary>Width and height in logical units.</summary>
    public Vector2 Size { get; }

    /// <summary>Nothing is seen along its edge: it is smooth however it is turned, and drawn without smoothing, which is quicker.</summary>
    internal bool HasClearEdge { get; private set; }

    /// <summary>Nothing behind it can be seen.</summary>
    internal bool IsOpaque { get; private set; }

    /// <summary>The borders (left, top, right, bottom) that keep their size when the picture is stretched.</summary>
    internal SKRectI Slices { get; }

    /// <summary>The bundle that it is read from; none for what was made by code.</summary>
    internal Shelf? Shelf { get; init; }

    /// <summary>The frame in which it was drawn or prepared last.</summary>
    internal long LastWanted { get; private set; }

    internal bool IsInMemory => reading != null;

    /// <summary>A picture from the bytes of a PNG, JPEG or WebP file; null when they are none.</summary>
    public static Art? Decode(string name, byte[] bytes)
    {
        using var codec = SKCodec.Create(new MemoryStream(bytes));
        return codec == null || (long)codec.Info.Width * codec.Info.Height > MostPixels ? null : new Art(name, new(codec.Info.Width, codec.Info.Height), () => bytes);
    }

    /// <summary>A small picture with nothing on it.</summary>
    public static Art Blank()
    {
        using var bitmap = new SKBitmap(2, 2);
        bitmap.Erase(SKColors.Transparent);
        var bytes = bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        return new Art("blank", new(2), () => bytes);
    }

    /// <summary>The picture as a PNG file.</summary>
    public byte[] ToPng() => Encode(SKEncodedImageFormat.Png, 100);

    /// <summary>The picture as a JPEG file, of a quality up to 100.</summary>
    public byte[] ToJpeg(int quality) => Encode(SKEncodedImageFormat.Jpeg, quality);

    private byte[] Encode(SKEncodedImageFormat format, int quality)
    {
        using var picture = SKImage.FromEncodedData(read()) ?? throw new InvalidDataException($"the picture '{Name}' is not there or broken");
        return picture.Encode(format, quality).ToArray();
    }

    /// <summary>This picture once its pixels are read: the frame that shows it then does not wait for them.</summary>
    public async Task<Art> Ready()
    {
        await Prepare(Engine.Current.Library.Sharpness);
        return this;
    }

    /// <summary>Begins to read the pixels.</summary>
    internal Task Prepare(float scale)
    {
        LastWanted = Engine.Current.Clock.Frame;
        var wanted = Math.Min(density, scale);
        lock (gate)
        {
            if (reading != null && Math.Abs(sharpness - wanted) < 0.01f)
                return reading;
            sharpness = wanted;
            return Begin(wanted);
        }
    }

    /// <summary>Stands by itself so that only a new reading allocates, not every look at the picture.</summary>
    private Task Begin(float wanted) => reading = Task.Run(() => Load(wanted));

    /// <summary>The pixels; waits for them only when there are none at all yet.</summary>
    internal SKImage? Pixels(float scale)
    {
        Prepare(scale);
        if (image == null || reading!.IsCompleted || Engine.Current.Library.WaitsForPixels)
            Take(reading!.Result);
        else
            Engine.Current.Painter.DrawAnew();
        return image;
    }

    /// <summary>Gives the memory back; the pixels are read again when they are needed.</summary>
    internal void Forget()
    {
        reading = null;
        image?.Dispose();
        image = null;
    }

    private void Take(SKImage? fresh)
    {
        if (fresh == null || fresh == image)
            return;
        image?.Dispose();
        image = fresh;
    }

    private SKImage? Load(float wanted)
    {
        var library = Engine.Current.Library;
        try
        {
            if (read() is { } file && Read(file, wanted) is { } pixels)
                return pixels;
            library.Miss("pictures", Name, "is not there or broken");
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            library.Miss("pictures", Name, $"is broken: {error.Message}");
        }
        return library.StandIn();
    }

    private SKImage? Read(byte[] file, float wanted)
    {
        using var full = SKImage.FromEncodedData(file);
        if (full == null)
            return null;
        var info = new SKImageInfo(
            Math.Max(1, (int)MathF.Round(Size.X * wanted)), Math.Max(1, (int)MathF.Round(Size.Y * wanted)),
            SKColorType.Rgba8888, SKAlphaType.Premul);
        using var pixels = new SKBitmap(info);
        using var map = pixels.PeekPixels();
        var smooth = full.Width > info.Width * 1.01f ? new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest) : default;
        if (!full.ScalePixels(map, smooth))
            return null;
        HasClearEdge = IsEdgeClear(map);
        IsOpaque = !map.GetPixelSpan<uint>().ContainsAnyInRange(0u, AlmostOpaque);
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }

    private static bool IsEdgeClear(SKPixmap map)
    {
        var pixels = map.GetPixelSpan<SKColor>();
        var (width, height) = (map.Width, map.Height);
        for (var x = 0; x < width; x++)
            if (IsSeen(pixels[x]) || IsSeen(pixels[(height - 1) * width + x]))
                return false;
        for (var y = 0; y < height; y++)
            if (IsSeen(pixels[y * width]) || IsSeen(pixels[y * width + width - 1]))
                return false;
        return true;
    }

    private static bool IsSeen(SKColor pixel) => pixel.Alpha > 16;
}
