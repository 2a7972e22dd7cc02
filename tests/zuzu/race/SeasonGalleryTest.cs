using Stage;
using Tests.App;

namespace Tests.Zuzu.Race;

/// <summary>The pieces of the race that only the gallery opens.</summary>
public sealed class SeasonGalleryTest : SampleChildTest
{
    public SeasonGalleryTest() => Open("gallery/Season");

    [Fact]
    public void TheStepsTellHowFarTheEntrantIs()
    {
        foreach (var (state, labels) in new[]
        {
            ("Sign", "去上传>,,"), ("Review", "已完成,进行中,"), ("Failed", "重新上传>,审核不通过,"), ("Complete", "已完成,已完成,已完成"),
        })
        {
            Tap($"Try/Open/{state}");
            Assert.Equal(labels, string.Join(',', Enumerable.Range(1, 3).Select(step => Read($"Try/PostInfo/step/{step}"))));
        }
    }

    [Fact]
    public void PhotosSlideInACircleAndOpenTheirPage()
    {
        List<string> seen = [];
        Tap("Try/Open/Three");
        for (var turn = 0; turn < 4; turn++, Wait(3.7))
            seen.Add(Scenes.FindPath("Try/Moments/Mask/Tra")!.Children.Single(card => card.At.X == 0).Find<Label>("Text")!.Text);
        Assert.Equal(["预备，跑！", "冲向终点", "我们晋级啦", "预备，跑！"], seen);
        Photograph("race-gallery");

        Tap("Try/Moments/Button");
        Wait(0.5);
        Photograph("race-photos");
        Assert.Equal(3, Scenes.FindPath("DivaZavBigPics/Scroll View/Viewport/Content")!.Children.Count);
        Tap("DivaZavBigPics/Group/Toggle6");
        Assert.Equal("还没有总决赛精彩瞬间，敬请期待哦", Read("DivaZavBigPics/NoPic/RawImageItem_d/Text"));
        Assert.Empty(Scenes.FindPath("DivaZavBigPics/Scroll View/Viewport/Content")!.Children);
    }

    [Fact]
    public void AResultWithoutAGameAndTheCampForOutsidersAreShown()
    {
        Tap("Try/Open/Result");
        Assert.Equal(("180分", "03:00.00"), (Read("LC_RaceComplete/panel2/score_now"), Read("LC_RaceComplete/panel2/time_now")));
        Tap("LC_RaceComplete/panel2/btn_goto");
        Tap("Try/Open/Train");
        WaitFor("Try/Block/Paper/Train/notSign");
        Photograph("heat-gallery");
    }

    [Theory]
    [InlineData("Camp", "Divazav_Tip(Clone)", "text_time0/time", "29时59分")]
    [InlineData("Simulation", "Divazav_Tip(Clone)", "text_time1/time", "17时59分")]
    [InlineData("OutOfFinal", "DivazavResult0_Tip(Clone)", "txt_title", "很遗憾，没有得奖")]
    public void ANoticeSaysItsWordsAndCloses(string button, string notice, string label, string words)
    {
        Tap($"Try/Open/{button}");
        Wait(1.5);
        Photograph($"race-notice-{button}");
        Assert.StartsWith(words, Read($"{notice}/{label}"));
        Tap($"{notice}/btn_Close");
        Wait(0.1);
        Assert.False(Sees(notice));
    }
}
