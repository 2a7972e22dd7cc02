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
}
