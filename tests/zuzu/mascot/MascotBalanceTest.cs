using Tests.Zuzu.Exercise;
using Zuzu;

namespace Tests.Zuzu.Mascot;

public sealed class MascotBalanceTest : BalanceTest
{
    private const string Back = "Balance/back";

    protected override string Path => "Balance/Balance";

    [Fact]
    public void TheBalanceIntroducesItselfOnlyOnceAndItsTaskIsSolved()
    {
        const string Buttons = "Balance/Balance/DragPanel/TipGroup/BtnGroup";
        EnterAs("10000000001");
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Places/Room");
        OpenBalance();
        Assert.False(Sees(Back));
        WaitFor(Back);
        Tap(Back);
        OpenBalance();
        Assert.True(Sees(Back));

        var balance = (NimboBalance)Tool;
        balance.list_taskType1 = balance.list_taskType2 = balance.list_taskType3 = ["9=4+x"];
        Listen();
        Tap($"{Buttons}/GetTaskBtn");
        Listen();
        Hang(0, "R5");
        Assert.Equal(("9=4+5", 1), (Row, Visit.App.Engine.Clock.Scale));
        Photograph("room-balance");
        Tap($"{Buttons}/SubmitBtn");
        WaitFor(() => !balance.isGetTaskFromZuzu);
        Tap(Back);
        Assert.Equal((VavarAvur.Pace, true), (Visit.App.Engine.Clock.Scale, Get<VavarAvur>("Room").canClick));
    }

    private void OpenBalance()
    {
        WaitFor(() => Scenes.First<VavarAvur>() is { canClick: true });
        Tap("Room/Objs/BalanceShow");
    }
}
