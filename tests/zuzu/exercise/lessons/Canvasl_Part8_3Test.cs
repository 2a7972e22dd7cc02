using Stage;

namespace Tests.Zuzu.Exercise;

public sealed class Canvasl_Part8_3Test : PartTest
{
    private const string Row = "Canvasl_Part8_3/ImageBG_Pad/LeafGroup/Row";

    /// <summary>The row as the help after a wrong answer shows it: "*" blinks, "Y" stays lit, "." stays green.</summary>
    private static readonly (string Help, int Answer, string Line)[] Questions =
    [
        ("***Y.....", 4, "audioWrongClip.0"),
        ("***Y.....", 3, "audioWrongClip.1"),
        ("...Y*****", 5, "audioWrongClip.1"),
        ("...Y*****", 6, "audioWrongClip.2"),
        ("***Y*****", 9, "audioWrongClip.3"),
        ("..Y*****", 6, "audioTipsClip.6"),
        ("..Y*****", 5, "audioWrongClip.1"),
        ("**Y.....", 2, "audioWrongClip.1"),
        ("**Y*****", 7, "audioWrongClip.1"),
        ("**Y*****", 8, "audioWrongClip.3"),
    ];

    [Fact]
    public void AfterEachWrongAnswerTheLeavesBlinkThatAreAskedFor()
    {
        OpenInLesson("Queue_Canvasl_Part8_3");
        foreach (var (help, answer, line) in Questions)
        {
            Answer("1");
            Assert.EndsWith(line, Get<SoundSource>("Canvasl_Part8_3").Clip!.Name);
            Assert.Equal(help, WatchLeaves());
            Answer($"{answer}");
        }
        WaitFor(Dialog);
        Assert.Equal((10, 10), (Lamps, Ends));
        Assert.Equal(Enumerable.Range(0, 10).Select(static task => $"第{task}题填写式子错误"), Mistakes);
    }

    private string WatchLeaves()
    {
        var lights = Find(Row).Children.Where(static leaf => leaf.Visible).OrderBy(static leaf => leaf.ScreenAt.X)
            .Select(static leaf => leaf.Children[0].Get<Picture>()!).ToList();
        var blinked = new HashSet<Picture>();
        WaitFor(() =>
        {
            blinked.UnionWith(lights.Where(static light => light.Opacity > 0.5f));
            return !Hud.IsMasked;
        });
        return string.Concat(lights.Select(light => light.Opacity > 0.5f ? 'Y' : blinked.Contains(light) ? '*' : '.'));
    }
}
