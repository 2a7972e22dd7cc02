/*
 * Checks the stateless helpers for JSON, digests, file lists, angles and distances against values
 * known beforehand. The file tests work in a temporary folder of their own, which the private
 * Write method fills and Dispose removes.
 */
using System.Numerics;
using Zuzu;

namespace Tests.Zuzu;

public sealed class HelpersTest : IDisposable
{
    private readonly string home = Directory.CreateTempSubdirectory("zuzu").FullName;

    /// <summary>
    /// A null means that the text is whole, a number is the index at which it breaks. A wrong
    /// character is reported where it stands, as the brace at 7 in {"a":[1}, but a bracket that is
    /// never closed is reported where it was opened, so {"a":1 gives 0.
    /// </summary>
    [Theory]
    [InlineData("{}", null)]
    [InlineData(" [\"a\",1]\r\n", null)]
    [InlineData("""{"a":[1,2],'b':'c',d:{"e":[{},{"f":null}]}}""", null)]
    [InlineData("""{"a":"[x{ \"y\" ]},: \\","b":["]"]}""", null)]
    [InlineData("""{"a":1""", 0)]
    [InlineData("""{"a":[1}""", 7)]
    [InlineData("""{"a":{"b":1}""", 0)]
    [InlineData("""{"a":"b"c}""", 8)]
    [InlineData("['a']", 1)]
    [InlineData("", 0)]
    [InlineData("12", 0)]
    public void A_stored_text_is_whole_or_breaks_somewhere(string text, int? broken) =>
        Assert.Equal(broken, JsonTool.IsJson(text, out var index) ? null : index);

    /// <summary>
    /// The length covers the leading value only: {"a":[1]} takes 9 characters and the ",2" behind
    /// it is not counted. A value that is not closed, or does not start at once, measures 0.
    /// </summary>
    [Theory]
    [InlineData("""{"a":[1]},2""", 9)]
    [InlineData("[1,2", 0)]
    [InlineData("x[1]", 0)]
    public void A_value_is_measured(string text, int length) => Assert.Equal(length, JsonTool.GetValueLength(text, false, out _));

    [Fact]
    public void Files_have_the_usual_digests()
    {
        var file = Write("numbers", "123456789");
        Assert.Equal("cbf43926", HashHelper.ComputeCRC32(file));
        Assert.Equal("25f9e794323b453885f5181f1b624d0b", HashHelper.ComputeMD5(file));
        // No file has this name, and the answer is an empty text instead of an exception.
        Assert.Equal("", HashHelper.ComputeSHA1(file + "?"));
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", MD5Tool.GetMD5("abc"));
    }

    [Fact]
    public void Files_are_listed_by_their_endings_and_repeated_names_found()
    {
        foreach (var file in new[] { "a/x.png", "b/x.png", "b/y.jpg", "b/z.PNG", "attempt/w.png" })
            Write(file, "");
        var files = new List<string>();

        // Endings are compared with their case, which drops z.PNG. The excluded "Temp" ignores
        // case and matches inside a name, which drops the folder "attempt".
        Func_FileHelper.GetAllFiles(home, files, true, "png|jpg", "", "Temp|other");
        Assert.Equal(["x.png", "x.png", "y.jpg"], files.Select(Path.GetFileName).Order());

        var repeated = Func_FileHelper.GetRepeatFiles(home, files, "", "");
        Assert.Equal(2, repeated.Count);
        Assert.Single(repeated, pair => pair.Key == "x.png");
    }

    /// <summary>
    /// An empty name, a name with a null character and a folder all fail inside the helpers, which
    /// answer "" for reading and -1 for writing.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("a\0b")]
    [InlineData("/")]
    public void AFileThatCannotBeReadOrWrittenIsAnAnswer(string path) =>
        Assert.Equal(("", -1), (Func_FileHelper.ReadingTextFromFile(path), Func_FileHelper.WrittingText2File(path, "x")));

    /// <summary>
    /// Degrees run counterclockwise from the positive x axis and stay positive, so (0, -2) is 270
    /// and not -90. The z of 5 must have no influence, and a vector without length gives 0.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 45)]
    [InlineData(-1, 1, 135)]
    [InlineData(-1, 0, 180)]
    [InlineData(0, -2, 270)]
    [InlineData(0, 0, 0)]
    public void A_vector_points_somewhere(float x, float y, float degrees) =>
        Assert.Equal(degrees, Func_MathHelper.GetAngelByTwoVector3(new Vector3(x, y, 5)), 0.001f);

    /// <summary>
    /// The result is in metres. An equatorial radius of 6378.137 km gives 6378.137 * π / 180 =
    /// 111.32 km; the mean radius of 6371 km would give 111.19 and miss the tolerance.
    /// </summary>
    [Fact]
    public void A_degree_of_the_equator_is_111_kilometres() =>
        Assert.Equal(111.32, GetDistanceWithLatLon.GetDistance(0, 0, 0, 1) / 1000, 0.01);

    public void Dispose() => Directory.Delete(home, recursive: true);

    private string Write(string path, string text)
    {
        var file = Path.Combine(home, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return file;
    }
}
