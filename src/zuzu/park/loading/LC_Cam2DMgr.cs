namespace Zuzu;

/// <summary>What the results of a game stand in, before the game's world and its display.</summary>
public sealed class LC_Cam2DMgr : SingleFrameworkWithTemplate<LC_Cam2DMgr>;
