namespace Workshop;

/// <summary>Draws the figures that move, part by part, and checks that their clips fit them.</summary>
public sealed class PuppetStep(ReadyArt art) : IStep
{
    public IEnumerable<Job> Plan(Sources sources) =>
        sources.In("puppets", ".xml").Select(source => new Job($"puppets/{source.Name}.xml",
            Fingerprint.Of(source.Fingerprint, ReadyArt.Version), output =>
            {
                var puppet = Xml.Load(source.File);
                PuppetCheck.Run(puppet);
                PuppetClips.Expand(puppet);
                art.Fill(puppet);
                new PuppetCutter(source.Name, output).Cut(puppet);
                output.Write($"puppets/{source.Name}.xml", puppet.ToString());
            }));
}
