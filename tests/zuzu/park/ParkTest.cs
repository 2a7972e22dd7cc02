using Stage;
using Tests.Zuzu.Runner;
using Zuzu;

namespace Tests.Zuzu.Park;

/// <summary>A test that begins with a child in the hall of the park, and can play its runs.</summary>
public abstract class ParkTest : RunTest
{
    internal const string SampleChild = "10000000001", Girl = "10000000004";
    internal const string Gate = "Park/LC_PKHall";
    internal const string Hall = "Park/LC_GameHall/LC_GameHall";
    internal const string Rooms = $"{Hall}/gameScrollViewRoot/ScrollView_LeftToRight/Viewport/Content";
    internal const string ParkTip = "LC_ShowTip/Box";
    internal const string Energy = "LC_TopAmountBar/Counters/Energy/Text";

    protected const int AllGuidesSeen = 10;

    protected static LC_PersistentData Store => LC_PersistentData.Instance;

    /// <summary>Logs a child in, which has seen all guides, and walks from its home page into the hall.</summary>
    protected void EnterHall(string phone = SampleChild, ScreenShape shape = ScreenShape.Wide)
    {
        EnterAs(phone, shape);
        Store.Guide = AllGuidesSeen;
        WalkIntoHall();
    }

    /// <summary>The same for a child that has not signed up.</summary>
    protected void EnterHallAnonymously()
    {
        ComeHomeAnonymously();
        Store.Guide = AllGuidesSeen;
        Scenes.Load("LC_Hall");
        PassGate();
    }

    protected void ComeHomeAnonymously()
    {
        Open();
        BeginAsNewChild();
        WaitFor(() => NoticesAreOver);
    }

    /// <summary>From the home page.</summary>
    protected void WalkIntoHall()
    {
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Btn_Game");
        PassGate();
    }

    protected void PassGate()
    {
        Tap($"{Gate}/Menu/Image_Game");
        Wait(0.3);
    }

    /// <summary>Scrolls to the card of a room and taps it.</summary>
    protected void TapRoom(int room)
    {
        var card = Scenes.FindPath($"{Rooms}/{room}")!;
        card.Above<ScrollArea>()!.Place = new(card.SiblingIndex / 5f, 1);
        Tap($"{Rooms}/{room}/btn");
    }
}
