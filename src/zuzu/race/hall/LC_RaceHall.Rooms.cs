namespace Zuzu;

/// <content>The ways into the rooms of the race.</content>
public sealed partial class LC_RaceHall
{
    /// <summary>The training levels of the camp.</summary>
    public void PlaySimulation() => EnterRoom(RaceTimeLine.Special, isReal: false);

    public void PlaySimulationRace1() => EnterRoom(RaceTimeLine.Race1, isReal: false);

    public void OnClick_PlayFinalsSimulation() => EnterRoom(RaceTimeLine.Race3, isReal: false);

    public void PlayFreeRace() => signItem.PlayFreeRace();

    /// <summary>Opens the waiting room of a race, or of its practice.</summary>
    public void EnterRoom(RaceTimeLine step, bool isReal)
    {
        Race.isRealRace = isReal;
        LeaveFor(() => LC_RaceRoom.Open(step, isFinals: step == RaceTimeLine.Race3));
    }

    /// <summary>Leaves the hall for a room and seats the child there, if its record has come.</summary>
    public void LeaveFor(Action openRoom)
    {
        if (LC_GameHall.NeedChild() is not { } child)
            return;
        openRoom();
        Bus.TriggerMessage(new Msg_PlayerJoin(child));
        Hide();
    }
}
