namespace Workshop;

/// <summary>Draws the drawings.</summary>
public sealed class ArtStep(Inlays inlays) : IStep
{
    public IEnumerable<Job> Plan(Sources sources)
    {
        var colours = new Colours(sources);
        return sources.In("art", ".svg").Select(source => new Job($"art/{source.Name}.svg", inlays.FingerprintOf(source.File), output =>
        {
            var svg = Xml.Load(source.File);
            inlays.Fill(svg);
            foreach (var (ending, painted) in colours.Vary(svg))
                Draw(source.Name + ending, new(painted), output);
        }));
    }

    static void Draw(string path, Drawing drawing, Output output)
    {
        using var pixels = drawing.Paint();
        output.Draw(new(path, drawing.Width, drawing.Height, drawing.Borders, drawing.Density), pixels);
    }
}
