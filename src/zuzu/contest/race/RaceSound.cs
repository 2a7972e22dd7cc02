namespace Zuzu;

/// <summary>What the sounds of a race's events are for, by their place in the list.</summary>
public static class RaceSound
{
    public const int TopSpeed = 0;
    public const int TopSpeedHeld = 1;
    public const int Sky = 2;
    public const int SkillFound = 3;
    public const int Rise = 6;
    public const int TopSpeedLost = 8;
    public const int Dive = 9;
}
