using Tests.App;
using Zuzu;

namespace Tests.Zuzu.UI;

public sealed class DialogueTest : AppTest
{
    private const string Main = "DialogControl/DialogFrame/Container/panelMain", Words = Main + "/panelTxt";
    private const string GoOn = Main + "/PanelButtonGoOn";
    private const string First = "你好呀！我有三根胡萝卜。", Last = "一共是五根，对不对？";

    private static DialogFrame Frame => DialogControl.Instance.dialogFrame;
    private string Line => Read($"{Words}/Content");

    [Fact]
    public void RolesSpeakInTurn()
    {
        var talk = new ConversitionItem(false, null, new(1, "A", null, "x||y"), new(2, "B", null, "z"));
        Assert.Equal(["Ax", "Bz", "A", "Ay"], talk.queueSentence.Select(static line => line.name + line.Sentence));
    }

    [Fact]
    public void LettersComeOneByOneAndTheAnswerIsHeard()
    {
        Open("gallery/Dialogue");
        Tap("Keys/Letters");
        Wait(0.4);
        Assert.Equal(("你好呀", false), (Line, Sees("Keys")));
        WaitFor($"{Words}/TeachHand");
        Photograph("dialogue");
        for (var line = 0; line < 3; line++)
        {
            Tap(GoOn);
            Wait(0.3);
        }
        WaitFor($"{Words}/YesNo");
        Wait(0.5);
        Photograph("dialogue-asks");
        Assert.Equal((Last, "小兔"), (Line, Read($"{Main}/panelPhoto/panelRight/Img/NameBg/name")));

        Tap($"{Words}/YesNo/No");
        Assert.False(Frame.conversitionItem.result);
        Tap($"{Words}/YesNo/Yes");
        Assert.True(Frame.conversitionItem.result);
        WaitFor("Keys");
        Assert.False(Sees(Main));
    }

    [Theory]
    [InlineData("Letters")]
    [InlineData("Lines")]
    public void ASkipEndsItOnceAndTheNextOneBeginsAtItsBeginning(string manner)
    {
        Open("gallery/Dialogue");
        Tap($"Keys/{manner}");
        var ends = 0;
        Frame.dlg_EndConversition = () => ends++;
        Tap($"{Words}/Skip");
        Wait(3);
        Assert.Equal((Last, 1, true), (Line, ends, Sees($"{Words}/YesNo")));

        Tap($"{Main}/panelMenu/BtnExit");
        Wait(1);
        Tap($"Keys/{manner}");
        Wait(3);
        Assert.Equal((First, true, false), (Line, Sees($"{Words}/Skip"), Sees($"{Words}/YesNo")));
    }

    [Fact]
    public void TheTapThatShowsTheLastLineEndsIt()
    {
        Open("gallery/Dialogue");
        Tap("Keys/Lines");
        for (var line = 0; line < 3; line++)
        {
            Assert.False(Sees($"{Words}/YesNo"));
            Tap(GoOn);
        }
        Assert.Equal((Last, true), (Line, Sees($"{Words}/YesNo")));
    }
}
