using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Workshop;

/// <summary>Draws a puppet as it stands at moments of its clips.</summary>
public sealed class PuppetFilm
{
    readonly XElement puppet;
    readonly SKSize size;
    readonly Dictionary<string, (SKImage Image, SKRect Box)> art = [];

    public PuppetFilm(string bundle, string name)
    {
        puppet = XElement.Load(Path.Combine(bundle, "puppets", name + ".xml"));
        var sides = Numbers(puppet.Text("size"));
        size = new(sides[0], sides[1]);
        foreach (var row in puppet.Elements("Art"))
        {
            var box = Numbers(row.Text("box"));
            art[row.Text("name")] = (SKImage.FromEncodedData(Path.Combine(bundle, "pictures", "puppets", name, row.Text("name") + ".png")),
                SKRect.Create(box[0], box[1], box[2], box[3]));
        }
    }

    public IEnumerable<string> Clips => puppet.Elements("Clip").Select(clip => clip.Text("name"));

    /// <summary>Pictures of a clip side by side, evenly spread over its length.</summary>
    public SKImage Strip(string name, int frames, int frameWidth)
    {
        var clip = puppet.Elements("Clip").FirstOrDefault(c => c.Text("name") == name)
            ?? throw new ContentError($"there is no clip \"{name}\"; there are {string.Join(", ", Clips)}");
        // room for what leaves the drawing while it moves
        var frame = new SKSize(size.Width * 1.25f, size.Height * 1.3f);
        var scale = frameWidth / frame.Width;
        using var surface = SKSurface.Create(new SKImageInfo(frameWidth * frames, (int)(frame.Height * scale)));
        for (var i = 0; i < frames; i++)
        {
            surface.Canvas.Save();
            surface.Canvas.Translate(i * frameWidth, 0);
            surface.Canvas.Scale(scale);
            surface.Canvas.Translate((frame.Width - size.Width) / 2, frame.Height - size.Height);
            Draw(surface.Canvas, clip, (float)clip.Attribute("length")! * i / frames);
            surface.Canvas.Restore();
        }
        return surface.Snapshot();
    }

    void Draw(SKCanvas canvas, XElement clip, float time)
    {
        foreach (var joint in puppet.Elements("Joint"))
            DrawJoint(canvas, joint, clip, time);
    }

    void DrawJoint(SKCanvas canvas, XElement joint, XElement clip, float time)
    {
        float[] Value(string kind, params float[] still) =>
            Row(clip, kind, "joint", joint) is { } row ? At(row, time) : still;

        var at = Numbers(joint.Text("at"));
        var move = Value("Move", 0, 0);
        var scale = Value("Scale", 1, 1);
        canvas.Save();
        canvas.Translate(at[0] + move[0], at[1] - move[1]);
        canvas.RotateDegrees(-Value("Turn", 0)[0]);
        canvas.Scale(scale[0], scale[1]);
        canvas.Translate(-at[0], -at[1]);
        foreach (var child in joint.Elements())
            if (child.Name == "Joint")
                DrawJoint(canvas, child, clip, time);
            else
                DrawPart(canvas, child, clip, time);
        canvas.Restore();
    }

    void DrawPart(SKCanvas canvas, XElement part, XElement clip, float time)
    {
        var shown = Row(clip, "Show", "part", part) is { } show ? Keys(show).Last(key => key.Time <= time || key.Time == 0).Value
            : (string?)part.Attribute("art") ?? part.Text("name");
        var opacity = Row(clip, "Fade", "part", part) is { } fade ? At(fade, time)[0] : (float?)part.Attribute("fade") ?? 1;
        var (image, box) = art[shown];
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(opacity * 255)) };
        canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }

    static XElement? Row(XElement clip, string kind, string owner, XElement thing) =>
        clip.Elements(kind).FirstOrDefault(row => row.Text(owner) == thing.Text("name"));

    static float[] At(XElement row, float time)
    {
        var keys = Keys(row).Select(key => (key.Time, Value: Numbers(key.Value))).ToList();
        var next = keys.FindIndex(key => key.Time > time);
        if (next <= 0)
            return next == 0 ? keys[0].Value : keys[^1].Value;
        var (from, to) = (keys[next - 1], keys[next]);
        var part = (time - from.Time) / (to.Time - from.Time);
        if ((string?)row.Attribute("ease") != "linear")
            part = part * part * (3 - 2 * part);
        return [.. from.Value.Zip(to.Value, (a, b) => a + (b - a) * part)];
    }

    static IEnumerable<(float Time, string Value)> Keys(XElement row) =>
        row.Text("keys").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(key => key.Split(':'))
            .Select(key => (float.Parse(key[0], CultureInfo.InvariantCulture), key[1]));

    static float[] Numbers(string text) => [.. text.Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture))];
}
