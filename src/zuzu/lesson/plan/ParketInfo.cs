namespace Zuzu;

/// <summary>A package of the child besides the one whose plan is shown. Its state is 1 when it is paused, 0 when it has not begun.</summary>
public readonly record struct ParketInfo(string name, int state);
