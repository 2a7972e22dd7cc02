namespace Zuzu;

/// <summary>A package besides the one whose plan is shown; its state is 1 when paused, 0 when not begun.</summary>
public readonly record struct ParketInfo(string name, int state);
