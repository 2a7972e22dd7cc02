using Stage;

namespace Zuzu;

/// <summary>The seats of a room taken together: when its players are ready, and when its game can begin.</summary>
/// <param name="page">What can be seen while the room is open.</param>
public sealed class SeatRow(SceneObject page, IReadOnlyList<LC_RoomSite> seats)
{
    private const float LeastThought = 0.2f, MostThought = 0.5f;

    public bool IsFull => seats.All(seat => !seat.IsEmpty);

    public bool CanBegin => IsFull && seats.All(seat => seat.IsReady);

    /// <summary>
    /// A computer player that has just sat down turns ready after a moment, or at once at the child's first visit.
    /// </summary>
    /// <param name="whenFull">Called if no seat is left then.</param>
    public void TurnReadyLater(LC_RoomSite seat, bool isFirstEntry, Action whenFull) =>
        Engine.Current.Motions.Call(isFirstEntry ? 0 : ToolKit.Random(LeastThought, MostThought), () =>
        {
            if (!page.Visible)
                return;
            seat.InitSiteState(Site_State.Ready);
            if (IsFull)
                whenFull();
        }).OwnedBy(seat);

    /// <summary>
    /// A frame after the child has sat down, tells the begin button of a game on this device whether it can begin.
    /// </summary>
    public IEnumerator<Wait> CheckBtn_Begin_State(bool isLoclGame, Action<bool> setButton)
    {
        yield return Wait.Frame;
        if (isLoclGame)
            setButton(CanBegin);
    }
}
