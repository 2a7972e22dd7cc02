namespace Workshop;

/// <summary>Draws the drawings.</summary>
public sealed class ArtStep(ReadyArt art) : IStep
{
    public IEnumerable<Job> Plan(Sources sources) =>
        sources.In("art", ".svg").Select(source => new Job($"art/{source.Name}.svg", Fingerprint.Of(source.Fingerprint, ReadyArt.Version), output =>
        {
            var svg = Xml.Load(source.File);
            art.Fill(svg);
            var drawing = new Drawing(svg);
            using var pixels = drawing.Paint();
            output.Draw(new(source.Name, drawing.Width, drawing.Height, drawing.Borders, drawing.Density), pixels);
        }));
}
