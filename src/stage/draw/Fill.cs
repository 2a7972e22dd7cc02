namespace Stage;

/// <summary>From where a picture is uncovered as <see cref="Picture.Amount"/> grows.</summary>
public enum Fill
{
    Whole,
    Left,
    Right,
    Top,
    Bottom,

    /// <summary>Like the hand of a clock, from <see cref="Picture.RoundFrom"/>.</summary>
    Round,
}
