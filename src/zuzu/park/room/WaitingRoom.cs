using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A room of the park or of the race: the child sits down, rivals follow, and then the game may begin.</summary>
public abstract partial class WaitingRoom<T> : SingleFrameworkWithTemplate<T>, IWaitingRoom where T : WaitingRoom<T>
{
    private const int Refused = 0, Joins = 1, Leaves = 2;
    private const float WideScreenShift = 100;

    public List<Clip> m_clips = [];

    /// <summary>Where on the child's seat the button for the characters stands.</summary>
    public Vector2 changeCharacterAt;

    [Child("Page")] protected SceneObject page = null!;
    [Child("Page/title/Text")] protected Label txt_title = null!;
    [Child("Page/btn_back")] protected SceneObject btn_BackHall = null!;
    [Child("Page/btn_ChangeCharacter", Optional = true)] protected SceneObject? btn_ChangeCharacter = null;
    [Child("Page/btn_begin")] protected SceneObject btn_Begin = null!;

    /// <summary>The begin button has a child for each, in this order.</summary>
    public enum Btn_Begin_State { Begin = 0, Hold = 1, SetReady = 2, SetHold = 3 }

    public Btn_Begin_State current_btn_state { get; private set; } = Btn_Begin_State.Hold;

    protected static LC_PersistentData Park => LC_PersistentData.Instance;
    protected static Nimbo_Messager Bus => Nimbo_Messager.Instance;

    /// <summary>What stands at the left of the seats.</summary>
    protected abstract SceneObject SideList { get; }

    public override void Init()
    {
        Object.All<LC_RoomSite>().ForEach(static seat => seat.SetEmpty());
        Bus.AddListener<Msg_PlayerJoin>(PlayerJoin);
        Bus.AddListener<Msg_CheckBeginButton>(CheckBeginButton);
        Bus.AddListener<Msg_RoomDeletePlayer>(DeletePlayer);
        btn_BackHall.OnPress(Btn_back_onClick);
        btn_ChangeCharacter?.OnPress(Btn_ChangeCharacter_onClick);
        foreach (var face in btn_Begin.Children)
            face.OnPress(Btn_Begin_onClick);
        if (Global.isFullScene)
            SideList.At += new Vector2(WideScreenShift, 0);
    }

    public virtual void Show() => ShowChildren(true);

    public virtual void Hide()
    {
        ShowChildren(false);
        AudioManager.Instance.StopUIAudio();
    }

    /// <summary>The child has left a game and is here again.</summary>
    public virtual void BackRoom()
    {
        Show();
        Bus.TriggerMessage(new Msg_PostTaskComplete());
        SelfEnterSite();
        LC_GameHall.Inst?.PlayBG0();
    }

    public virtual void ReturnRoom()
    {
        SeatChild();
        ChangeClothes();
        Object.Scale = Vector2.One;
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
            Btn_Begin_State.Begin => Begin,
            Btn_Begin_State.SetReady => ReadyGame,
            Btn_Begin_State.SetHold => HoldGame,
            _ => BeginGameFail,
        };
        answer();
    }

    public void BeginGameFail() => this.Say(m_clips[Refused]);

    public void ReadyGame() => SetBtn_Begin_State(Btn_Begin_State.SetHold);

    public void HoldGame() => SetBtn_Begin_State(Btn_Begin_State.SetReady);

    public void Btn_back_onClick()
    {
        StopAddAINPC();
        EmptyRivalSeats();
        Hide();
        ShowHall();
    }

    public void Btn_ChangeCharacter_onClick()
    {
        LC_SelectCharacter.simpleShow(Object.Parent);
        LC_SelectCharacter.Instance.InitUI(LC_SelectCharacter.FromRoom, this);
        Object.Scale = Vector2.Zero;
    }

    /// <summary>All are ready, and the child has pressed the button.</summary>
    protected abstract void Begin();

    /// <summary>Shows the page that the way back leads to.</summary>
    protected abstract void ShowHall();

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
