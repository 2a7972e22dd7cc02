namespace Zuzu;

/// <summary>When the game's time runs as before a dialog that has slowed it.</summary>
public enum ResetTimeScaleType
{
    None = 0,
    Close = 1,
    OnTeardown = 2,
}
