using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The notice of a new course, in the gallery.</summary>
public sealed class GetClassTipTest : SampleChildTest
{
    private const string Notice = "Samples/GetClassTip(Clone)";

    [Fact]
    public void EachSortOfCustomerIsToldInItsOwnWay()
    {
        EnterAs("10000000001");
        Scenes.Load("gallery/NewCourse");
        var ends = 0;
        Nimbo_Messager.Instance.AddListener<MainPageTipEndMessage>(_ => ++ends > 0);
        (int Type, string Stage, string? Voice)[] cases =
            [(1, "一年级", null), (2, "一年级", "audio1"), (2, "二年级", "audio0"), (3, "一年级", "audio2"), (4, "一年级", "audio3")];
        foreach (var (type, stage, voice) in cases)
        {
            Global.userInfo.StudyStage = stage;
            Tap($"Samples/Open/{type}");
            Wait(0.5);
            Photograph("new-course");
            var voices = Enumerable.Range(0, 4).Select(static i => $"audio{i}");
            Assert.Equal(voice, voices.SingleOrDefault(name => Sees($"{Notice}/{name}")));
            Assert.Equal(voice != null, Read($"{Notice}/Text") == "你已成功获得数的好朋友");
            Tap($"{Notice}/{(type == 3 ? "Button_Close" : "Button")}");
            WaitFor(() => Scenes.FindPath(Notice) == null);
        }
        Assert.Equal(cases.Length, ends);

        Tap("Samples/Open/5");
        Tap($"{Notice}/Button");
        Arrive("LC_Hall");
    }
}
