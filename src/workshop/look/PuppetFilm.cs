using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Stage;

namespace Workshop;

/// <summary>Shows a puppet as it stands at moments of its clips, drawn as the app draws it.</summary>
public sealed class PuppetFilm(string bundle, string name, SKColor ground)
{
    readonly XElement puppet = Xml.Load(Path.Combine(bundle, "puppets", name + ".xml"));

    public IEnumerable<string> Clips => puppet.Elements("Clip").Select(clip => clip.Text("name"));

    /// <summary>Moments of a clip side by side, evenly spread over its length.</summary>
    public SKImage Strip(string clip, int frames, int frameWidth)
    {
        if (!Clips.Contains(clip))
            throw new ContentError($"there is no clip \"{clip}\"; there are {string.Join(", ", Clips)}");
        using var shelf = Stage.Shelf.Folder(bundle);
        using var engine = new Engine(new() { Shelves = [shelf] });
        var size = Values.Pair(puppet.Text("size"));
        // room for what leaves the drawing while it moves
        var frame = size * new Vector2(1.25f, 1.3f);
        var scale = frameWidth / frame.X;
        var origin = Values.Pair(puppet.Text("origin")) + new Vector2((frame.X - size.X) / 2, frame.Y - size.Y);

        Place("ground", engine.Screen.Size / 2, engine.Screen.Size).Add<Stage.Picture>(picture => picture.Ink = ground);
        for (var i = 0; i < frames; i++)
        {
            var actor = Place(clip, origin * scale + new Vector2(i * frameWidth, 0), size * scale).Add<Puppet>();
            actor.Figure = name;
            actor.Play(clip, loop: true);
            // one frame takes it through a whole round, in which it leaves the pose it had before, and on to its moment
            actor.Speed = (float)(actor.LengthOf(clip) * (1 + (i + 0.5) / frames) / Clock.FrameStep);
        }
        engine.Frame();
        using var screen = engine.Screen.Photograph();
        return screen.Subset(SKRectI.Create(frameWidth * frames, (int)(frame.Y * scale)));

        SceneObject Place(string called, Vector2 fromTopLeft, Vector2 extent)
        {
            var made = engine.Scenes.Make(called);
            made.AnchorMin = made.AnchorMax = new(0, 1);
            (made.At, made.Size) = (fromTopLeft * new Vector2(1, -1), extent);
            return made;
        }
    }
}
