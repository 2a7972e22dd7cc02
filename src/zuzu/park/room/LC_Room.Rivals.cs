using Stage;

namespace Zuzu;

/// <content>The computer players, who walk in one by one.</content>
public sealed partial class LC_Room
{
    private const float SoonestArrival = 0.7f, LatestArrival = 1.5f, LeastThought = 0.2f, MostThought = 0.5f;
    private const int Characters = 5, HundredRoom = 5, TopLevel = 13;

    /// <summary>After so many wins in a row the rivals wear higher badges.</summary>
    private const int ShortStreak = 2, LongStreak = 6;

    /// <summary>The name of the text that holds the rivals' names; six at the least.</summary>
    public string AINPCNameCSV = "";

    private List<StringValue> AI_nameList = [];
    private Motion? arrival;

    /// <summary>Lets rivals come until no seat is empty.</summary>
    public void StartAddAINPC()
    {
        if (!HaveEmpySite() || arrival != null)
            return;
        arrival = this.Later(ToolKit.Random(SoonestArrival, LatestArrival), () =>
        {
            arrival = null;
            AddAINPC();
            StartAddAINPC();
        });
    }

    /// <summary>No more rivals come; those that sit still turn ready.</summary>
    public void StopAddAINPC()
    {
        arrival?.Kill();
        arrival = null;
    }

    public void AddAINPC()
    {
        var seat = GetEmpySiteIndex();
        if (seat <= 0)
            return;
        OtherPlayerEnterSite(NewRival(seat));
        this.Later(m_isFirstEnter ? 0 : ToolKit.Random(LeastThought, MostThought), () => TurnReady(sites[seat]));
    }

    /// <summary>The rank of a rival, which may lie beyond the table, and the number in its id.</summary>
    public void GetAILevelAndID(ref int level, ref int id)
    {
        var (room, wins) = (Park.RoomLevel, Park.ContinuityWin);
        var first = room == HundredRoom ? TopLevel : Math.Max(0, LC_LevelManager.Instance.GetBigLevelIsLevel(room));
        var isDrawn = wins >= LongStreak && room is (1 or LC_PersistentData.LastRoom);
        var bonus = isDrawn ? ToolKit.Random(2, 4) : wins switch { >= LongStreak => 2, >= ShortStreak => 1, _ => 0 };
        level = isDrawn ? Math.Min(first + bonus, TopLevel) : first + bonus;
        id = first + 1 + bonus;
    }

    public string GetAIName(int seat) => RivalNames.Draw(AI_nameList, seat);

    private LC_PlayerInfo NewRival(int seat)
    {
        var (level, id) = (0, 0);
        GetAILevelAndID(ref level, ref id);
        var isRoomBeaten = Park.RoomProgressMgr is { } steps && steps.GetUnlockProgress() == steps.GetProgressCount();
        return new()
        {
            id = $"AI_{id}_{seat}",
            name = GetAIName(seat),
            sex = (Sex_Type)ToolKit.Random(0, 2),
            level = level,
            character = isRoomBeaten ? ToolKit.Random(0, Characters) : Math.Clamp(Park.RoomLevel, 0, Characters - 1),
            starCount = ToolKit.Random(0, 2),
            headIcon = LC_HeadIconManager.Instance.GetAIIconId(),
        };
    }

    private void TurnReady(LC_RoomSite seat)
    {
        if (!page.Visible)
            return;
        seat.InitSiteState(Site_State.Ready);
        if (HaveEmpySite())
            return;
        StopAddAINPC();
        if (m_isFirstEnter)
            BeginGame();
    }
}

/// <summary>A row of a table with one column.</summary>
internal sealed class StringValue
{
    public string Value { get; set; } = "";
}
