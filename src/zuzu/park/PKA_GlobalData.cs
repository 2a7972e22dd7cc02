namespace Zuzu;

/// <summary>The state of the contest that is being run.</summary>
public static partial class PKA_GlobalData
{
    public static PK_GameType Current_GameType;
}

public enum PK_GameType { Robo = 0, Weeks = 1, RegularSeason = 2 }
