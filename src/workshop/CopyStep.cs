namespace Workshop;

/// <summary>Takes the files of a folder as they are; XML has to be well-formed.</summary>
public sealed class CopyStep(string kind, string ending = "") : IStep
{
    public IEnumerable<Job> Plan(Sources sources) =>
        sources.In(kind, ending).Select(source => new Job($"{kind}/{source.Name}{ending}", source.Fingerprint, output =>
        {
            if (ending == ".xml")
                Xml.Load(source.File);
            output.Copy(source.File, $"{kind}/{source.Name}{ending}");
        }));
}
