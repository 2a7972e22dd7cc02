using Stage;

namespace Tests.Stage.Files;

public sealed class ContentCheckTest : StageTest
{
    [Fact]
    public void AuthorsHearOfEveryMistakeAndEveryLackWithItsFile()
    {
        Start(
            ("templates/Good.xml", "<Picture art=\"sun\"/>"),
            ("templates/Bad.xml", "<Pictur/>"),
            ("scenes/One.xml", "<Scene name=\"One\"><Use template=\"Good\"/><SoundSource clip=\"voice/hello\"/></Scene>"),
            ("timelines/story.xml", "<Timeline>\n<Show target=\"@Hero\"/></Timeline>"),
            ("scenes/Three.xml", "<Scene><Timeline file=\"story\"><Object name=\"Her\"/></Timeline></Scene>"),
            ("scenes/Two.xml", "<Scene name=\"Two\">\n  <Picture colour=\"red\"/>\n  </Scene>"));

        var check = new ContentCheck(Engine.Library);

        Assert.Collection(check.Mistakes,
            bad => Assert.StartsWith("templates/Bad.xml(1,2): there is no component 'Pictur'", bad),
            story => Assert.StartsWith("timelines/story.xml(2,7): 'Timeline' knows no 'Hero'; perhaps 'Her'", story),
            two => Assert.StartsWith("scenes/Two.xml(2,", two));
        Assert.Collection(check.Lacks,
            sun => Assert.StartsWith("templates/Good.xml: pictures/sun is not there", sun),
            hello => Assert.StartsWith("scenes/One.xml: sounds/voice/hello is not there", hello));
    }
}
