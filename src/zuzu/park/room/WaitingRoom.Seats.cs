using Stage;

namespace Zuzu;

/// <content>Who sits where.</content>
public abstract partial class WaitingRoom<T>
{
    /// <summary>The child's is the first.</summary>
    public abstract LC_RoomSite[] sites { get; }

    public LC_RoomSite? self_site { get; private set; }

    private bool CanBegin => sites.All(seat => !seat.IsEmpty && seat.IsReady);

    /// <summary>-1 when all seats are taken.</summary>
    public int GetEmpySiteIndex() => Array.FindIndex(sites, seat => seat.IsEmpty);

    public bool HaveEmpySite() => GetEmpySiteIndex() >= 0;

    public bool IsSelf(LC_PlayerInfo player) => player.id == Park.SelfInfo?.id;

    public bool PlayerJoin(BaseMessage msg)
    {
        var player = ((Msg_PlayerJoin)msg).Info;
        if (IsSelf(player))
            SelfEnterSite();
        else
            OtherPlayerEnterSite(player);
        return true;
    }

    public bool DeletePlayer(BaseMessage msg)
    {
        PlayDeletePlayerEffect();
        StartAddAINPC();
        return true;
    }

    /// <summary>The child sits down alone, and the rivals begin to come.</summary>
    public virtual void SelfEnterSite()
    {
        StopAddAINPC();
        EmptyRivalSeats();
        self_site = sites[0];
        SeatChild();
        SetBtn_ChangeCharacter_State();
        Engine.Start(CheckBtn_Begin_State(), this);
        StartAddAINPC();
    }

    /// <summary>Gives a player the first empty seat, if there is one.</summary>
    public void OtherPlayerEnterSite(LC_PlayerInfo player)
    {
        if (!HaveEmpySite())
            return;
        PlayAddPlayerEffect();
        sites[GetEmpySiteIndex()].SetPlayer(player, Site_Type.Other, Site_State.Hold);
    }

    /// <summary>Puts the button for the characters onto the child's seat, in a room that has one.</summary>
    public void SetBtn_ChangeCharacter_State()
    {
        if (self_site == null || btn_ChangeCharacter == null)
            return;
        btn_ChangeCharacter.PutUnder(self_site.Object.Children[1]);
        btn_ChangeCharacter.At = changeCharacterAt;
    }

    public void PlayAddPlayerEffect() => PlayWhileSeen(Joins);

    public void PlayDeletePlayerEffect() => PlayWhileSeen(Leaves);

    /// <summary>A frame after the child has sat down, sets the begin button of a game on this device.</summary>
    public IEnumerator<Wait> CheckBtn_Begin_State()
    {
        yield return Wait.Frame;
        if (LC_GameHall.Inst is { isLoclGame: true })
            CheckBeginButton(new Msg_CheckBeginButton());
    }

    protected virtual void SeatChild()
    {
        if (Park.SelfInfo is { } child)
            self_site?.SetPlayer(child, Site_Type.Master, Site_State.Ready);
    }

    /// <summary>A hidden room hears the messages of the one that is open.</summary>
    private void PlayWhileSeen(int sound)
    {
        if (page.Visible)
            GameSounds.Play(m_clips[sound]);
    }

    private void EmptyRivalSeats()
    {
        foreach (var seat in sites.Skip(1))
            seat.SetEmpty();
    }
}
