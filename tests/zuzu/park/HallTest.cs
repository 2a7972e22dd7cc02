using Zuzu;

namespace Tests.Zuzu.Park;

/// <summary>The way into the park and out of it, and what the hall makes of the school's record.</summary>
public sealed class HallTest : ParkTest
{
    [Fact]
    public void AChildWalksInAndHomeAgain()
    {
        EnterHall();
        Photograph("hall");
        Tap($"{Hall}/btn_back");
        Wait(1);
        Photograph("gate");
        Tap($"{Gate}/btn_back");
        WaitFor(Page);
    }

    [Fact]
    public void AnAnonymousChildIsAskedForItsParents()
    {
        EnterHallAnonymously();
        Tap($"{Hall}/userinfo");
        Wait(1);
        Photograph("login");
    }
}
