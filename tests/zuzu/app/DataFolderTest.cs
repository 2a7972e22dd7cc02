/*
 * Writes text and a picture below the app's data folder through the helpers and checks where they
 * end up. The theory gives one call a path, a file mode and an outcome, which is either the text
 * read back or the type name of the exception. Both tests end with a path that climbs out by "..",
 * which has to throw.
 */
using System.Text;
using Stage;
using Zuzu;

namespace Tests.Zuzu.App;

/// <summary>What is written by a path below the data folder stays there.</summary>
public sealed class DataFolderTest : SmallSchoolTest
{
    [Theory]
    [InlineData("/notes/old", FileMode.OpenOrCreate, "ab")]
    [InlineData("notes/old", FileMode.Append, "sixsixab")]
    [InlineData("notes/new", FileMode.CreateNew, "ab")]
    [InlineData("notes/old", FileMode.CreateNew, nameof(IOException))]
    [InlineData("notes/new", FileMode.Truncate, nameof(FileNotFoundException))]
    [InlineData("nowhere/new", FileMode.Create, nameof(DirectoryNotFoundException))]
    [InlineData("notes/../../out", FileMode.Create, nameof(ArgumentException))]
    public void ATextIsWrittenOrRefused(string path, FileMode mode, string outcome)
    {
        // The file exists before each row, so the modes meet both an existing and a missing
        // target.
        SafeFile.Write(Path.Combine(DataFolder, "notes", "old"), "sixsix");

        var error = Record.Exception(() => Func_FileHelper.WriteToPersistentDataPath("ab", path, mode, Encoding.UTF8));

        // The file is read back only when nothing was thrown. Append leaves "sixsix" + "ab" =
        // "sixsixab", while OpenOrCreate must leave "ab" without the tail of the older, longer
        // text.
        Assert.Equal(outcome, error?.GetType().Name
            ?? Func_FileHelper.ReadFromPersistentDataPath(path.TrimStart('/'), Encoding.UTF8));
    }

    [Fact]
    public void SoDoesAPicture()
    {
        Directory.CreateDirectory(Path.Combine(DataFolder, "tmp"));
        ToolKit.SaveTexture(Art.Blank(), "/tmp", "/mine.png");
        Assert.True(File.Exists(Path.Combine(DataFolder, "tmp", "mine.png")));
        Assert.Throws<ArgumentException>(() => ToolKit.SaveTexture(Art.Blank(), "tmp", "../../out.png"));
    }
}
