namespace Stage;

/// <summary>From where a picture is uncovered as <see cref="Picture.Amount"/> grows.</summary>
public enum Fill
{
    Whole,
    Left,
    Right,
    Top,
    Bottom,

    /// <summary>Clockwise from the top.</summary>
    Round,
}
