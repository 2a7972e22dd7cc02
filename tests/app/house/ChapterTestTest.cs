using School;
using Stage;
using Zuzu;

namespace Tests.App;

public sealed class ChapterTestTest : LessonsTest
{
    private const string Test = "TestPartsPager", Result = Test + "/Panel1", Details = Test + "/DetailPanel";
    private const string Card = Cards + "/16";

    [Theory]
    [InlineData(ScreenShape.Wide)]
    [InlineData(ScreenShape.Tablet)]
    [InlineData(ScreenShape.Long)]
    public void IsTakenTwiceAndShowsBothAttempts(ScreenShape shape)
    {
        OpenTest(shape: shape);
        Tap($"{Test}/Panel0/Button_Voice");
        Photograph($"test-invitation-{shape}");
        Assert.True(Get<Animator>($"{Test}/Panel0/Button_Voice/voice_icon").Is("play"));
        Assert.Equal("第一章  5以内的数", Read($"{Test}/Panel0/Text_Name1"));
        Take("Panel0", missed: 2);
        Assert.True(Sees($"{Result}/Level2"));
        Assert.EndsWith("正确3题，错误1题", Read($"{Result}/Text_Content"));
        Tap($"{Result}/Button_Detail");
        Photograph($"test-details-once-{shape}");
        Assert.Equal(["Right0", "Error0 数一数  认识1到5", "Right0", "Right0"], Rows());
        Assert.False(Sees($"{Details}/Text_Last"));
        TapTwice($"{Test}/Btn_BackWorlds");

        Take("Panel1", missed: 0);
        Wait(1);
        Photograph($"test-result-{shape}");
        Assert.True(Sees($"{Result}/Level4"));
        Assert.Equal(("测评最优结果展示", "24/<color=#000000>24</color>"), (Read($"{Result}/Text"), Read($"{Result}/Text_Energy")));
        Tap($"{Result}/Button_Detail");
        Tap($"{Test}/Btn_BackWorlds");
        Tap($"{Result}/Button_Detail");
        Photograph($"test-details-{shape}");
        Assert.Equal(["Right0 Right1", "Error0 Right1", "Right0 Right1", "Right0 Right1"], Rows());
    }

    [Fact]
    public void WithoutAnAnswerOfTheSchoolTheWayBackRemains()
    {
        OpenTest(new Fault { Body = """{"code":200}""" });
        WaitFor(Test);
        Wait(1);
        Assert.False(Sees($"{Test}/Panel0") || Sees(Result));
        Tap($"{Test}/Btn_BackWorlds");
        Arrive("MainPage");
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(120, "2分钟")]
    [InlineData(3725, "1小时2分钟5秒")]
    [InlineData(86400, "1天")]
    public void TimeIsWrittenInItsUnits(int seconds, string text) => Assert.Equal(text, TestPartsPager.TimeText(seconds));

    /// <summary>What the child hears and reads before it leaves comes true.</summary>
    [Fact]
    public void ATestThatWasLeftBeginsAnew()
    {
        const string question = "UIMenuControl/BackPanel";
        OpenTest();
        Tap($"{Test}/Panel0/Button_Begin");
        SolvePart("TestFive_1");
        Arrive("TestFive_2");
        MyTurn();
        Tap("UIMenuControl/Btn_Back");
        Assert.Equal(("现在离开，下次测评从头做。", "voice/UIMenuControl/leaveTest"), (Read($"{question}/Image/Content"), Heard.Single(static clip => clip.IsSpeech).Name));
        WaitFor(() => Get<Puppet>($"{question}/Image/Zuzu").Clip == "talk");
        Tap($"{question}/Image/Btn_Ok");
        Tap($"{Test}/Panel0/Button_Begin");
        Arrive("TestFive_1");
    }

    private void OpenTest(Fault? fault = null, ScreenShape shape = ScreenShape.Wide)
    {
        EnterAs("10000000001", shape);
        if (fault != null)
            School.Faults["/api/lesson/chapter_review_result/"] = fault;
        WorldDataTool.SetWorldIsComplete(4);
        Global.setting.LastIntoWorldNumber = 16;
        OpenChapter(0);
        Tap($"{Card}/DownLoadBtn");
        WaitFor($"{Card}/DelDownLoad");
        Tap(Card);
    }

    private void Take(string panel, int missed)
    {
        Tap($"{Test}/{panel}/Button_Begin");
        for (var question = 1; question <= 4; question++)
        {
            Arrive($"TestFive_{question}");
            if (question == missed)
                Answer("6");
            SolvePart($"TestFive_{question}");
        }
        WaitFor("NewOverUI/Button (1)");
        Assert.DoesNotContain(Enumerable.Range(0, 4), static mark => Engine.Current.Scenes.FindPath($"NewOverUI/Image_Leve{mark}") is { Showing: true });
        PassEndScreen();
        WaitFor(Card);
        Wait(1);
        Tap(Card);
        WaitFor(Result);
    }

    /// <summary>For each question its marks, and what is to be revised.</summary>
    private IEnumerable<string> Rows() => Find($"{Details}/Scroll/Viewport/Content").Children.Select(static row =>
        string.Join(' ', row.All<Picture>(hidden: false).Select(static mark => mark.Object.Name)
            .Where(static name => name[..^1] is "Right" or "Error").Append(row.Find<Label>("Text_related_courses")!.Text)).Trim());
}
