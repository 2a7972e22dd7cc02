namespace Zuzu;

/// <summary>Who a racer is, as its seat in the park says.</summary>
/// <param name="seat">Who sits there.</param>
/// <param name="number">Counted from the child's, 0.</param>
public sealed class PK_ModelHero(LC_PlayerInfo seat, int number)
{
    public LC_PlayerInfo Seat { get; } = seat;
    public int SeatNumber { get; } = number;
    public string hero_id { get; } = seat.id;
    public string hero_name { get; } = seat.name;
    public Sex_Type hero_sex { get; } = seat.sex;

    /// <summary>Counted from 1.</summary>
    public int hero_character { get; } = seat.character + 1;

    public HeroType hero_Type { get; } = Parkour_SceneManager.IsComputer(seat) ? HeroType.AI : HeroType.Player;

    /// <summary>Racers take their places on the track by this number.</summary>
    public int hero_pathIndex { get; set; }
}
