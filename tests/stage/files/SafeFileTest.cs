using Stage;

namespace Tests.Stage.Files;

public sealed class SafeFileTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("safe").FullName;

    /// <summary>The old content stays until the new one is whole, and the next write is not disturbed by what is left over.</summary>
    [Fact]
    public void AWriterThatFailsHalfWayChangesNothing()
    {
        var file = Path.Combine(folder, "stars");
        SafeFile.Write(file, "old");
        Assert.Throws<IOException>(() => SafeFile.Write(file, stream =>
        {
            stream.Write("a new one that is lo"u8);
            stream.Flush();
            throw new IOException("the disk is full");
        }));
        Assert.Equal("old", File.ReadAllText(file));
        SafeFile.Write(file, "new");
        Assert.Equal("new", File.ReadAllText(file));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
