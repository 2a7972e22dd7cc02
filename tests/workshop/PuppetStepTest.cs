using System.Xml.Linq;
using Workshop;

namespace Tests.Workshop;

public sealed class PuppetStepTest : IDisposable
{
    const string Body = """
        <svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><g id="body"><rect x="10" y="10" width="20" height="20"/></g></svg>
        <Joint name="hip" at="20,30"><Part name="body"/></Joint>
        """;

    readonly string folder = Directory.CreateTempSubdirectory("puppets").FullName;

    [Fact]
    public void A_figure_moves_like_another_one_but_for_its_own_clips()
    {
        Write("first", Body + Turn("idle", 1) + Turn("walk", 2));
        Write("second", Body + Turn("walk", 3) + "<Clips from=\"first\"/>");
        Write("third", Body + "<Clips from=\"second\"/>");

        var third = Make("third");

        Assert.Equal(["idle 0:1", "walk 0:3"],
            third.Elements("Clip").Select(clip => $"{clip.Attribute("name")!.Value} {clip.Element("Turn")!.Attribute("keys")!.Value}").Order());
        Assert.Equal("9.5,9.5,21,21", third.Element("Art")!.Attribute("box")!.Value);
    }

    [Fact]
    public void What_a_clip_moves_has_to_be_there()
    {
        Write("lame", Body + Turn("walk", 1).Replace("hip", "leg"));
        Assert.Contains("there is no joint \"leg\"; there are hip", Assert.Throws<ContentError>(() => Make("lame")).Message);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static string Turn(string clip, int degrees) => $"<Clip name=\"{clip}\" length=\"1\"><Turn joint=\"hip\" keys=\"0:{degrees}\"/></Clip>";

    void Write(string name, string inside)
    {
        Directory.CreateDirectory(Path.Combine(folder, "puppets"));
        File.WriteAllText(Path.Combine(folder, "puppets", name + ".xml"), $"<Puppet size=\"40,40\" origin=\"20,40\">{inside}</Puppet>");
    }

    XElement Make(string name)
    {
        var sources = new Sources(folder);
        var step = new PuppetStep(new Inlays(new ReadyArt(new Packages(folder)), sources));
        var output = Path.Combine(folder, "out");
        step.Plan(sources).Single(job => job.Name == $"puppets/{name}.xml").Make(new Output(output));
        return XElement.Load(Path.Combine(output, "puppets", name + ".xml"));
    }
}
