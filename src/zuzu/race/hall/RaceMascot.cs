using Stage;

namespace Zuzu;

/// <summary>The mascot of the race's hall. It says a new line once, and again whenever it is touched.</summary>
public sealed class RaceMascot : Component
{
    [Child("Zuzu")] private Puppet figure = null!;
    [Child("Bubble/Words")] private Label words = null!;
    [Child("")] private SoundSource voice = null!;

    /// <summary>What stands in the bubble; the voice of each is the line of its name in "RaceHall".</summary>
    public List<Line> lines = [];

    private string spoken = "";

    /// <summary>The name of the line in the bubble.</summary>
    public string Said { get; private set; } = "";

    public void Say(string line) => (Said, words.Text) = (line, lines.Find(known => known.name == line)!.text);

    public void Repeat() => spoken = "";

    protected override void OnFrame()
    {
        if (Said == spoken)
            return;
        spoken = Said;
        voice.Clip = Library.Clip($"voice/RaceHall/{Said}");
        voice.Play();
        figure.Talk();
    }

    [Record]
    public sealed class Line
    {
        public string name = "", text = "";
    }
}
