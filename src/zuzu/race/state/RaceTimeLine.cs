namespace Zuzu;

/// <summary>Where the season is: twice the number of a phase while that runs, and one more until the next begins.</summary>
public enum RaceTimeLine
{
    Sign, SignEnd,
    Free, FreeEnd,
    Race1, Race1End,
    Special, SpecialEnd,
    Simulation, SimulationEnd,
    Race2, Race2End,
    Race3, Race3End,
    Award, End,
    trainEnd,
}
