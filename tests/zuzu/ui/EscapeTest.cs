using Stage;
using Zuzu;

namespace Tests.Zuzu.UI;

public sealed class EscapeTest : SmallPageTest
{
    /// <summary>Films ignore the key, and at home it ends the app. The others only look like a way back.</summary>
    private static readonly string[] Deaf =
    [
        "DialogControl No", "MainPageUI Close1", "MainPageUI TopLeft_BtnBack", "VideoViewUI Button", "WebVideoviewUI Btn_Back",
        "WorldsPager Btn_Last", "home/ParkBubble Close1",
    ];

    [Fact]
    public void EveryWayBackIsMarkedForTheKey()
    {
        Open("gallery/Keypad");
        var folder = Path.Combine(Home, "content", "templates");
        var mute = from file in Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories)
                   let name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')
                   where !name.Contains("gallery", StringComparison.OrdinalIgnoreCase)
                   from button in Engine.Library.Template(name).All<Button>(hidden: true)
                   where LeadsBack(button.Object) && button.Get<Escape>() == null
                   select $"{name} {button.Object.Name}";
        Assert.Equal("", string.Join(", ", mute.Except(Deaf)));
    }

    private static bool LeadsBack(SceneObject button) => button.Get<Picture>()?.Art?.Name.StartsWith("ui/round", StringComparison.Ordinal) == true
        && button.Find<Picture>("Icon")?.Art?.Name is "icons/back" or "icons/close";
}
