namespace Workshop;

/// <summary>A file that an author wrote, and its path below its folder without the ending.</summary>
public sealed record Source(string File, string Name)
{
    public string Fingerprint => Workshop.Fingerprint.OfFile(File);
}
