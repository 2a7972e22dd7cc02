/*
 * Packs small archives and checks what the unpacker leaves on disk and whether it reports success.
 * Everything happens in a temporary folder with the archive beside the target, so an entry that
 * escaped upwards would be found there.
 */
using System.IO.Compression;
using Zuzu;

namespace Tests.Zuzu;

public sealed class ZipUtilityTest : IDisposable
{
    private readonly string home = Directory.CreateTempSubdirectory("zuzu").FullName;

    /// <summary>
    /// Unpacking stops at the first entry it can't place: a.txt stays, b.txt after the bad entry is
    /// not written. A file whose folder has no entry before it, like x/y.txt, fails as well.
    /// </summary>
    [Theory]
    [InlineData("a/ a/b.txt 数.txt", true, "a/b.txt 数.txt")]
    [InlineData("x/y.txt", false, "")]
    [InlineData("a.txt ../z.txt b.txt", false, "a.txt")]
    [InlineData("/z.txt", false, "")]
    [InlineData("a.txt b\0.txt", false, "a.txt")]
    public void Unpacks_into_the_folder_and_nowhere_else(string entries, bool whole, string files)
    {
        var (archive, target) = (Path.Combine(home, "archive"), Path.Combine(home, "target"));
        // The archive is complete only once it is disposed, and each entry has to be closed before
        // the next one is created.
        using (var zip = ZipFile.Open(archive, ZipArchiveMode.Create))
            foreach (var name in entries.Split(' '))
                if (zip.CreateEntry(name) is var entry && !name.EndsWith('/'))
                    using (var writer = new StreamWriter(entry.Open()))
                        writer.Write(name);

        // The second pass meets the files of the first and has to give the same answer.
        for (var time = 0; time < 2; time++)
            Assert.Equal(whole, ZipUtility.UnZip(archive, target));

        Assert.Equal(files.Split(' ', StringSplitOptions.RemoveEmptyEntries), Files(target));
        Assert.Equal(["archive"], Directory.GetFiles(home).Select(Path.GetFileName));
    }

    [Fact]
    public void A_cut_or_missing_archive_is_a_failure()
    {
        var archive = Path.Combine(home, "archive");
        Assert.False(ZipUtility.UnZip(archive, Path.Combine(home, "target")));
        // A missing archive must not even leave an empty target behind.
        Assert.False(Directory.Exists(Path.Combine(home, "target")));

        // The text starts like a zip entry but has no directory at its end.
        File.WriteAllText(archive, "PK\u0003\u0004 and then the line broke");

        Assert.False(ZipUtility.UnZip(archive, Path.Combine(home, "target")));
    }

    public void Dispose() => Directory.Delete(home, recursive: true);

    private static IEnumerable<string> Files(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file)).Order();
}
