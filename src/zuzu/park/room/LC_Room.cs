using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Where the child picks a step and waits for its three rivals before a run.</summary>
public sealed partial class LC_Room : SingleFrameworkWithTemplate<LC_Room>
{
    private const int Refused = 0, Joins = 1, Leaves = 2;
    private const float WideScreenShift = 100;

    public List<Clip> m_clips = [];

    /// <summary>Where on the child's seat the button for the characters stands.</summary>
    public Vector2 changeCharacterAt;

    [Child("Page")] private SceneObject page = null!;
    [Child("Page/title/Text")] private Label txt_title = null!;
    [Child("Page/Steps")] private LC_ProgressListView m_progressListView = null!;
    [Child("Page/NoSteps")] private SceneObject noSteps = null!;
    [Child("Page/btn_back")] private SceneObject btn_BackHall = null!;
    [Child("Page/btn_ChangeCharacter")] private SceneObject btn_ChangeCharacter = null!;
    [Child("Page/btn_begin")] private SceneObject btn_Begin = null!;

    private bool m_isFirstEnter;

    /// <summary>The begin button has a child for each, in this order.</summary>
    public enum Btn_Begin_State { Begin = 0, Hold = 1, SetReady = 2, SetHold = 3 }

    public Btn_Begin_State current_btn_state { get; private set; } = Btn_Begin_State.Hold;

    private static LC_PersistentData Park => LC_PersistentData.Instance;
    private static Nimbo_Messager Bus => Nimbo_Messager.Instance;

    public override void Init()
    {
        AI_nameList = ParkTable.Read<StringValue>(AINPCNameCSV);
        EmptySeats(from: 0);
        Bus.AddListener<Msg_PlayerJoin>(PlayerJoin);
        Bus.AddListener<Msg_CheckBeginButton>(CheckBeginButton);
        Bus.AddListener<Msg_RoomDeletePlayer>(DeletePlayer);
        btn_BackHall.OnPress(Btn_back_onClick);
        btn_ChangeCharacter.OnPress(Btn_ChangeCharacter_onClick);
        foreach (var face in btn_Begin.Children)
            face.OnPress(Btn_Begin_onClick);
        InitTitle("");
        if (Global.isFullScene)
            m_progressListView.Object.At += new Vector2(WideScreenShift, 0);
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
        InitTitle(LC_LevelManager.Instance.GetBigLevelRoomName(room_level));
        m_progressListView.SwichShow(false);
    }

    public void InitTitle(string roomName) => txt_title.Text = roomName;

    public void Show() => ShowChildren(true);

    public void Hide()
    {
        ShowChildren(false);
        AudioManager.Instance.StopUIAudio();
        ZuzuApp.Preferences.Set("room_cp", 0);
    }

    /// <summary>The child has left a run and is here again.</summary>
    public void BackRoom()
    {
        Show();
        Bus.TriggerMessage(new Msg_DoRefreshProgressListView(1));
        Bus.TriggerMessage(new Msg_PostTaskComplete());
        SelfEnterSite();
        LC_TopAmountBar.Instance.Show();
        LC_GameHall.Inst?.PlayBG0();
    }

    /// <summary>The child comes back from the characters, perhaps as another one.</summary>
    public void ReturnRoom()
    {
        SeatChild();
        Object.Scale = Vector2.One;
        m_progressListView.MovePanel();
    }

    public bool CheckBeginButton(BaseMessage msg)
    {
        SetBtn_Begin_State(CanBegin ? Btn_Begin_State.Begin : Btn_Begin_State.Hold);
        return true;
    }

    public void SetBtn_Begin_State(Btn_Begin_State state)
    {
        current_btn_state = state;
        btn_Begin.ShowOnly((int)state);
    }

    public void Btn_Begin_onClick()
    {
        Action answer = current_btn_state switch
        {
            Btn_Begin_State.Begin => BeginGame,
            Btn_Begin_State.SetReady => ReadyGame,
            Btn_Begin_State.SetHold => HoldGame,
            _ => BeginGameFail,
        };
        answer();
    }

    public void BeginGame()
    {
        Hide();
        Park.SetSites(sites);
        LC_Loading.simpleShow(Object.Parent);
        LC_Loading.Instance.Load();
        LC_TopAmountBar.Inst?.Hide();
    }

    public void BeginGameFail() => AudioManager.Instance.PlayUIAudio(m_clips[Refused]);

    public void ReadyGame() => SetBtn_Begin_State(Btn_Begin_State.SetHold);

    public void HoldGame() => SetBtn_Begin_State(Btn_Begin_State.SetReady);

    public void Btn_back_onClick()
    {
        StopAddAINPC();
        EmptySeats(from: 1);
        Hide();
        if (LC_HttpMgr.Instance.IsRaceShow && Park.isFreeFrain)
        {
            Park.isFreeFrain = false;
            LC_TopAmountBar.Inst?.Hide();
            LC_RaceHall.Open();
        }
        else
            LC_GameHall.Instance.Show();
    }

    public void Btn_ChangeCharacter_onClick()
    {
        AudioManager.Instance.StopUIAudio();
        LC_SelectCharacter.simpleShow(Object.Parent);
        LC_SelectCharacter.Instance.InitUI(LC_SelectCharacter.FromRoom);
        Object.Scale = Vector2.Zero;
    }

    protected override void OnRemoved()
    {
        if (Nimbo_Messager.Instance1 is not { } bus)
            return;
        bus.RemoveListener<Msg_PlayerJoin>(PlayerJoin);
        bus.RemoveListener<Msg_CheckBeginButton>(CheckBeginButton);
        bus.RemoveListener<Msg_RoomDeletePlayer>(DeletePlayer);
    }

    private void ShowChildren(bool visible)
    {
        foreach (var child in Object.Children)
            child.Visible = visible;
    }
}
