using Zuzu;

namespace Tests.Zuzu.Net;

public sealed class ServerClockTest : SmallSchoolTest
{
    [Fact]
    public void AWrongClockOfTheDeviceDoesNoHarm()
    {
        var clock = NetTimeManager.Instance;
        clock.SetTime("1609459200");
        for (var i = 0; i < 120; i++)
            App.Engine.Frame();
        Assert.Equal(new DateTime(2021, 1, 1, 8, 0, 2), clock.NetNowTime, TimeSpan.FromMilliseconds(1));
        Assert.InRange(clock.UnixNow, 1609459201, 1609459202);
        clock.SetTime("soon");
        Assert.Equal(2021, clock.NetNowTime.Year);

        // looked at again, the app asks the school
        foreach (var looksAt in new[] { true, false, true })
            App.Engine.Tell(component => component.OnFocus(looksAt));
        Settle();
        Assert.Equal(School.Clock.Now.DateTime, clock.NetNowTime, TimeSpan.FromMinutes(1));
    }
}
