namespace Zuzu;

/// <summary>How far a run has come.</summary>
public enum GameStateType
{
    Prepare,
    Playing,
    Over,
}
