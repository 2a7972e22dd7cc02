using Stage;

namespace Zuzu;

/// <content>Who sits where.</content>
public sealed partial class LC_Room
{
    /// <summary>The child's is the first.</summary>
    [Child("Page/sites")] public LC_RoomSite[] sites = [];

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
    public void SelfEnterSite()
    {
        StopAddAINPC();
        EmptySeats(from: 1);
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

    /// <summary>Puts the button for the characters onto the child's seat.</summary>
    public void SetBtn_ChangeCharacter_State()
    {
        if (self_site == null)
            return;
        btn_ChangeCharacter.PutUnder(self_site.Object.Children[1]);
        btn_ChangeCharacter.At = changeCharacterAt;
    }

    public void PlayAddPlayerEffect() => GameSounds.Play(m_clips[Joins]);

    public void PlayDeletePlayerEffect() => GameSounds.Play(m_clips[Leaves]);

    /// <summary>A frame after the child has sat down, sets the begin button of a game on this device.</summary>
    public IEnumerator<Wait> CheckBtn_Begin_State()
    {
        yield return Wait.Frame;
        if (LC_GameHall.Inst is { isLoclGame: true })
            CheckBeginButton(new Msg_CheckBeginButton());
    }

    private void SeatChild()
    {
        if (Park.SelfInfo is { } child)
            self_site?.SetPlayer(child, Site_Type.Master, Site_State.Ready);
    }

    private void EmptySeats(int from)
    {
        foreach (var seat in sites.Skip(from))
            seat.SetEmpty();
    }
}
