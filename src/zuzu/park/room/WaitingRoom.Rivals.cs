using Stage;

namespace Zuzu;

/// <content>The computer players, who walk in one by one.</content>
public abstract partial class WaitingRoom<T>
{
    protected const int TopLevel = 13;

    private const float SoonestArrival = 0.7f, LatestArrival = 1.5f, LeastThought = 0.2f, MostThought = 0.5f;

    /// <summary>After so many wins in a row the rivals wear higher badges.</summary>
    private const int ShortStreak = 2, LongStreak = 6;

    private Motion? arrival;

    protected virtual float SecondsToArrive => ToolKit.Random(SoonestArrival, LatestArrival);
    protected virtual float SecondsToGetReady => ToolKit.Random(LeastThought, MostThought);

    /// <summary>The rank of the rivals of a child that has no streak.</summary>
    protected virtual int FirstLevel => Math.Max(0, LC_LevelManager.Instance.GetBigLevelIsLevel(Park.RoomLevel));

    /// <summary>Lets rivals come until no seat is empty.</summary>
    public void StartAddAINPC()
    {
        if (!HaveEmpySite() || arrival != null)
            return;
        arrival = this.Later(SecondsToArrive, () =>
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
        var number = GetEmpySiteIndex();
        if (number <= 0)
            return;
        var seat = sites[number];
        OtherPlayerEnterSite(NewRival(number));
        this.Later(SecondsToGetReady, () => TurnReady(seat));
    }

    /// <summary>The rank of a rival, which may lie beyond the table, and the number in its id.</summary>
    public void GetAILevelAndID(ref int level, ref int id)
    {
        var (first, wins) = (FirstLevel, Park.ContinuityWin);
        var isDrawn = wins >= LongStreak && Park.RoomLevel is (1 or LC_PersistentData.LastRoom);
        var bonus = isDrawn ? ToolKit.Random(2, 4) : wins switch { >= LongStreak => 2, >= ShortStreak => 1, _ => 0 };
        level = isDrawn ? Math.Min(first + bonus, TopLevel) : first + bonus;
        id = first + 1 + bonus;
    }

    protected abstract (string Name, string Face, int Character) LooksOfRival(int seat);

    protected virtual void OnAllSeated() => StopAddAINPC();

    private LC_PlayerInfo NewRival(int seat)
    {
        var (level, id) = (0, 0);
        GetAILevelAndID(ref level, ref id);
        var (name, face, character) = LooksOfRival(seat);
        return new()
        {
            id = $"AI_{id}_{seat}",
            name = name,
            sex = (Sex_Type)ToolKit.Random(0, 2),
            level = level,
            character = character,
            clothes = ClothesOf(seat),
            starCount = ToolKit.Random(0, 2),
            headIcon = face,
        };
    }

    private string ClothesOf(int seat) => Figures.ShirtOf(sites[0].player_info!.character, seat);

    /// <summary>The child has changed its character, and with it the shirt.</summary>
    private void ChangeClothes()
    {
        foreach (var (number, seat) in sites.Index().Skip(1))
            if (!seat.IsEmpty)
            {
                seat.player_info!.clothes = ClothesOf(number);
                seat.InitCharacter();
            }
    }

    private void TurnReady(LC_RoomSite seat)
    {
        if (!page.Visible)
            return;
        seat.InitSiteState(Site_State.Ready);
        if (!HaveEmpySite())
            OnAllSeated();
    }
}
