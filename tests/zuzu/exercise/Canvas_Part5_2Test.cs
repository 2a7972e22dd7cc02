using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class Canvas_Part5_2Test : AbacusTest
{
    private const string Rod = "Canvas_Part5_2/MoveNum_7/SuanPanManager";

    [Fact]
    public void AStoryIsAnsweredOnTheAbacus()
    {
        OpenInLesson("Bananas_Part5_2");
        MyTurn();
        Push(Rod, "up0v");
        SubmitImpatiently();
        MyTurn();
        Assert.Equal(["拨动算盘6"], Mistakes);

        Push(Rod, "down0^");
        Submit();
        WaitFor(() => Lamps == 1);
        Photograph("bananas");
        WaitFor("Part/GameOver/Dialog");
        Assert.Single(Mistakes);
    }

    [Fact]
    public void AnExerciseThatWasAwayListensAgain()
    {
        Open("Bus_Part5_2");
        MyTurn();
        var exercise = Get<Canvas_Part5_2>("Canvas_Part5_2").Object;
        exercise.Visible = false;
        Wait(1);
        exercise.Visible = true;
        MyTurn();
        Push(Rod, "up0v down3^");
        Submit();
        WaitFor(() => Lamps == 1);
    }

    [Fact]
    public void TheOlderOneClosesAWindowWhenTheNumberIsRight()
    {
        const string Scene = "Canvas_Part5_2_old(Clone)";
        Open("exercises/Canvas_Part5_2_old");
        var (door, window) = (Get<Picture>($"{Scene}/UI_ThisScene/ImageDoor").Object, Get<Picture>($"{Scene}/UI_ThisScene/ImageWindow").Object);
        MyTurn();
        Push($"{Scene}/SuanPanGroup/SuanPanManager", "down0^");
        Submit();
        Wait(3);
        Assert.NotEqual(window.At, door.At);

        Push($"{Scene}/SuanPanGroup/SuanPanManager", "up0v");
        Submit();
        WaitFor(() => door.At == window.At);
    }
}
