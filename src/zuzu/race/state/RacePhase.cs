namespace Zuzu;

/// <summary>The places of the phases in the lists of <see cref="LC_RaceDataMgr"/>.</summary>
public static class RacePhase
{
    public const int Sign = 0, Free = 1, Preliminary = 2, Camp = 3, Simulation = 4, Promotion = 5, Final = 6, Award = 7;

    public const int Count = 8;
}
