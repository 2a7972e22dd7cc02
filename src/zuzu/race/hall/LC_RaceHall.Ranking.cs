namespace Zuzu;

/// <content>The ranking at the left of a view.</content>
public sealed partial class LC_RaceHall
{
    private const float RoomForRanking = 430;

    /// <summary>The match type whose ranking is shown.</summary>
    public int? ShownRank { get; private set; }

    public void OpenRank(int matchType)
    {
        ShownRank = matchType;
        RefreshRank();
    }

    public void CloseRank()
    {
        ShownRank = null;
        RefreshRank();
    }

    private void RefreshRank() => rack.Left = ShownRank == null ? 0 : RoomForRanking;
}
