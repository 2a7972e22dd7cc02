using Workshop;

namespace Tests.Workshop;

public sealed class InlaysTest : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("art").FullName;

    [Fact]
    public void A_drawing_within_a_drawing_is_drawn_there_in_its_size_and_drawn_again_when_it_changes()
    {
        Write("leaf", """<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"><linearGradient id="g"><stop stop-color="#FF0000"/></linearGradient><rect width="10" height="10" fill="url(#g)"/></svg>""");
        Write("tree", """
            <svg xmlns="http://www.w3.org/2000/svg" width="100" height="100" data-density="1">
              <linearGradient id="g"><stop stop-color="#0000FF"/></linearGradient>
              <rect width="100" height="100" fill="url(#g)"/><image href="art:leaf" x="20" y="20" width="40"/>
            </svg>
            """);
        var inlays = new Inlays(new ReadyArt(new Packages(folder)), new Sources(folder));
        var before = inlays.FingerprintOf(File("tree"));

        var tree = Xml.Load(File("tree"));
        inlays.Fill(tree);
        using var pixels = new Drawing(tree).Paint();

        Assert.Equal(["#ff0000ff", "#ffff0000", "#ffff0000", "#ff0000ff"],
            new[] { 10, 25, 55, 65 }.Select(at => pixels.GetPixel(at, at).ToString()));
        Write("leaf", """<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"/>""");
        Assert.NotEqual(before, inlays.FingerprintOf(File("tree")));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string File(string name) => Path.Combine(folder, "art", name + ".svg");

    void Write(string name, string svg)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(File(name))!);
        System.IO.File.WriteAllText(File(name), svg);
    }
}
