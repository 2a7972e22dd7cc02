namespace Zuzu;

/// <summary>Where a run of the quiz stands. Play time counts only while it is playing.</summary>
public enum OXGameType { prepare, playing, pause, victory, defeated }
