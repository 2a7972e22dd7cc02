using System.Numerics;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class ToolboxTest : BalanceTest
{
    private const string Panel = "UIMenuControl/ToolKitPanel", Rod = Panel + "/SuanPanManagerInToolkit";

    protected override string Path => Panel + "/ToolKitBalance";

    [Fact]
    public void BothToolsAreEmptyAtTheNextOpening()
    {
        Open("gallery/exercises/Toolbox");
        MyTurn();
        Take("btn_balance");
        HangAll("L3 R1 R4");
        Assert.Equal(("3<1+4", -6), (Row, Find(Beam).Turn));
        Photograph("toolbox-balance");
        Tap($"{Panel}/BtnClose");

        Take("btn_suanpan");
        Visit.Hand.Drag($"{Rod}/DownBead/MoveGroup/2", new Vector2(0, 90));
        Wait(0.6);
        Assert.Equal(("3", false), (Read($"{Rod}/ShowNumber/Text_Num"), Sees(Path)));
        Photograph("toolbox-abacus");
        Tap($"{Panel}/BtnClose");

        Take("btn_balance");
        Assert.Equal(("", 0, 0), (Row, Find(Beam).Turn, Get<MathsBeadManager>(Rod).NowShowNumber));
        Hang(2, "L3");
        Assert.Equal("3", Row);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void NoLessonShowsItAndTheBalanceIsForWhoKnowsIt(int best, bool hasBalance)
    {
        OpenInLesson("Ducks_Part3_2");
        MyTurn();
        PreferencesFactory.SetInt("P0.L1101.HS", best);
        Hud.SetUIBtnState(new() { isShowToolkit = true });
        Assert.Equal((false, hasBalance), (Sees("UIMenuControl/Btn_Kit"), Hud.Find("Btn_Kit/Image_bg/btn_balance")!.Visible));
    }

    [Fact]
    public void ABeamOfAnExerciseJudgesOnceWhenTheChildSubmits()
    {
        Open("gallery/exercises/Toolbox");
        MyTurn();
        Take("btn_balance");
        var (beam, verdicts) = (Get<BalanceManager>($"{Path}/DragPanel"), 0);
        beam.isVavarAvurBalance = false;
        beam.SubmitBtnFun(true);
        beam.SubmitBtnFun(true);
        beam.CallBack_Wrong.Add(_ => verdicts++);
        HangAll("L1 L2 R1 R3");
        beam.atWillDragManager!.List_atWillDragTemplate.RemoveAt(4);
        Assert.Equal(0, verdicts);

        Hud.Btn_Submit.Click();
        Wait(1);
        Assert.Equal((1, true), (verdicts, Hud.IsMasked));
        Wait(0.2);
        Assert.False(Hud.IsMasked);
    }

    private void Take(string tool)
    {
        Tap("UIMenuControl/Btn_Kit");
        Wait(0.3);
        Photograph("toolbox-drawer");
        Tap($"UIMenuControl/Btn_Kit/Image_bg/{tool}");
        Wait(0.1);
    }
}
