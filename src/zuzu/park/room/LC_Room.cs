using Stage;

namespace Zuzu;

/// <summary>Where the child picks a step and waits for its three rivals before a run.</summary>
public sealed class LC_Room : WaitingRoom<LC_Room>
{
    private const int Characters = 5, HundredRoom = 5;

    /// <summary>The name of the text that holds the rivals' names; six at the least.</summary>
    public string AINPCNameCSV = "";

    [Child("Page/sites")] private LC_RoomSite[] seats = [];
    [Child("Page/Steps")] private LC_ProgressListView m_progressListView = null!;
    [Child("Page/NoSteps")] private SceneObject noSteps = null!;

    private List<StringValue> AI_nameList = [];
    private bool m_isFirstEnter;

    public override LC_RoomSite[] sites => seats;

    protected override SceneObject SideList => m_progressListView.Object;
    protected override float SecondsToGetReady => m_isFirstEnter ? 0 : base.SecondsToGetReady;
    protected override int FirstLevel => Park.RoomLevel == HundredRoom ? TopLevel : base.FirstLevel;

    public override void Init()
    {
        AI_nameList = ParkTable.Read<StringValue>(AINPCNameCSV);
        base.Init();
        InitTitle("");
    }

    /// <summary>Opens a room; the caller then asks for the child's seat with <see cref="Msg_PlayerJoin"/>.</summary>
    /// <param name="firstEnter">The rivals are ready at once, and the run begins by itself.</param>
    public void InitRoom(int room_level, bool firstEnter)
    {
        LC_Players.Inst?.Hide();
        Show();
        Park.RoomLevel = room_level;
        Park.RoomProgressMgr?.DoRefreshDataSource();
        noSteps.Visible = Park.IsLastRoom;
        m_isFirstEnter = firstEnter;
        InitTitle(Park.isFreeFrain
            ? LC_RaceDataMgr.Instance.RaceStepNames[RacePhase.Free] : LC_LevelManager.Instance.GetBigLevelRoomName(room_level));
        m_progressListView.SwichShow(showBar: false);
    }

    public void InitTitle(string roomName) => txt_title.Text = roomName;

    public override void Hide()
    {
        base.Hide();
        ZuzuApp.Preferences.Set("room_cp", 0);
    }

    public override void BackRoom()
    {
        base.BackRoom();
        Bus.TriggerMessage(new Msg_DoRefreshProgressListView(1));
    }

    public override void ReturnRoom()
    {
        base.ReturnRoom();
        m_progressListView.MovePanel();
    }

    public void BeginGame()
    {
        Hide();
        Park.SetSites(sites);
        LC_Loading.simpleShow(Object.Parent);
        LC_Loading.Instance.Load();
    }

    public string GetAIName(int seat) => RivalNames.Draw(AI_nameList, seat);

    protected override void Begin() => BeginGame();

    protected override void ShowHall()
    {
        var wasPractice = Park.isFreeFrain;
        Park.isFreeFrain = false;
        if (wasPractice && LC_HttpMgr.Instance.IsRaceShow)
            LC_RaceHall.Open();
        else
            LC_GameHall.Instance.Show();
    }

    protected override (string Name, string Face, int Character) LooksOfRival(int seat)
    {
        var isRoomBeaten = Park.RoomProgressMgr is { } steps && steps.GetUnlockProgress() == steps.GetProgressCount();
        return (GetAIName(seat), LC_HeadIconManager.Instance.GetAIIconId(),
            isRoomBeaten ? ToolKit.Random(0, Characters) : Math.Clamp(Park.RoomLevel, 0, Characters - 1));
    }

    protected override void OnAllSeated()
    {
        base.OnAllSeated();
        if (m_isFirstEnter)
            BeginGame();
    }
}
