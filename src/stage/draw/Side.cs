namespace Stage;

/// <summary>A side of a rectangle.</summary>
public enum Side
{
    Bottom,
    Right,
    Top,
    Left,
}
