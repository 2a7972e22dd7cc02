using Zuzu;

namespace Tests.App;

public sealed class ErrorShareTest : AppTest
{
    [Fact]
    public void ParentsGetTheNumberOfTheReport()
    {
        Settings = settings => settings with { Sharing = new DesktopSharing(settings.Display, settings.DataFolder) };
        Open("gallery/Keypad");
        ErrorShare.Instance.ShowErrorShareUI("it did not work");
        Wait(0.5);
        Tap("ErrorShare/Question/Panel_Result/btnApply");
        Assert.EndsWith("错误编码：1", ZuzuApp.Settings.Display.Clipboard);
        Tap("ErrorShare/Question/Panel_Result/btnCancel");
        Assert.False(Sees("ErrorShare"));
    }
}
