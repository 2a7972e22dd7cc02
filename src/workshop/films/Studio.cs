using System.Runtime.InteropServices;
using SkiaSharp;
using Stage;

namespace Workshop;

/// <summary>Plays a scene on a stage of its own and keeps what is seen and heard as a WebM file.</summary>
static class Studio
{
    const int Width = 960, Height = 540, Rate = 24;
    const int SamplesOfAFrame = (int)(2 * Mixer.Rate * Clock.FrameStep + 0.5);

    static readonly Tool encoder = new("ffmpeg", "ffmpeg");

    /// <summary>There is one stage at a time.</summary>
    static readonly Lock stage = new();

    public static void Film(string bundle, string scene, string file)
    {
        encoder.Run(["-version"]); // one that is missing is missed before seconds of work
        var work = Directory.CreateTempSubdirectory("film");
        try
        {
            using (var pictures = File.Create(Path.Combine(work.FullName, "pictures")))
            using (var sound = File.Create(Path.Combine(work.FullName, "sound")))
                lock (stage)
                    Shoot(bundle, scene, pictures, sound);
            encoder.Run(
                [
                    .. $"-v error -y -f jpeg_pipe -framerate {Rate} -i pictures -f f32le -ar {Mixer.Rate} -ac 2 -i sound".Split(' '),
                    .. "-c:v libvpx -pix_fmt yuv420p -b:v 1M -qmax 16 -deadline realtime -cpu-used 8".Split(' '),
                    .. "-c:a libvorbis -bitexact".Split(' '),
                    Path.GetFullPath(file),
                ],
                work.FullName);
        }
        finally
        {
            work.Delete(recursive: true);
        }
    }

    static void Shoot(string bundle, string scene, Stream pictures, Stream sound)
    {
        var mixer = new Mixer(live: false);
        using var engine = new Engine(new()
        {
            Shelves = [Stage.Shelf.Folder(bundle)],
            Mixer = mixer,
            OnError = (error, _) => throw new ContentError(error.Message),
        });
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        engine.Scenes.Load(scene);
        engine.Frame();
        var story = engine.Scenes.First<Timeline>() ?? throw new ContentError("a film needs a timeline");
        var (samples, begin, taken) = (new float[SamplesOfAFrame], engine.Clock.RealTime, 0);
        story.Restart();
        while (engine.Clock.RealTime - begin < story.Length)
        {
            engine.Frame();
            mixer.Fill(samples);
            sound.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
            if ((engine.Clock.RealTime - begin) * Rate <= taken)
                continue;
            engine.Painter.Paint(surface, Width, Height);
            using var pixels = surface.PeekPixels();
            pixels.Encode(pictures, SKEncodedImageFormat.Jpeg, 95);
            taken++;
        }
    }
}
