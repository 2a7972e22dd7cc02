using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>Visits the monster house.</summary>
public abstract class HouseTest : LessonsTest
{
    internal const string House = "MonsterPager/MonsterPage";
    internal const string Tower = House + "/Cell5/MonsterScrollView/Viewport/Content";

    internal static string Door(int number) => $"{Tower}/Floor{(number + 2) / 3}/{number}";

    /// <summary>From the home page to the entrance.</summary>
    protected void GoToHouse()
    {
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Places/Monster");
        WaitFor("Entrance");
    }

    /// <summary>From the home page to the tower, as a child who has seen the entrance before.</summary>
    protected void EnterHouse()
    {
        PreferencesFactory.SetString("MonsterBeginPager", "true");
        GoToHouse();
        Tap("Entrance/Close");
        WaitFor(House);
    }

    protected void Download(int door)
    {
        Tap($"{Door(door)}/DownLoadBtn");
        WaitFor($"{Door(door)}/DelDownLoad");
    }

    protected void Knock(int door) => Tap($"{Door(door)}/{(Sees($"{Door(door)}/buy_lock") ? "buy_lock" : "image_open")}");

    /// <summary>The doors at which something is seen.</summary>
    protected int[] DoorsWith(string child) =>
    [
        .. Scenes.All<MonsterDoorItem>().Where(door => door.Find(child) is { Showing: true }).Select(static door => door.thisIndex + 1),
    ];

    /// <summary>Waits for the panel that says something, and presses one of its buttons.</summary>
    protected void Reply(string message, string button)
    {
        WaitFor(() => Shown(message) != null);
        Wait(0.5);
        Tap($"{Shown(button)!.Object.Above<Button>()!.Object}");
        Wait(0.5);

        static Label? Shown(string text) => ShowTip.Inst?.Object.All<Label>(hidden: false).Find(label => label.Text == text);
    }
}
