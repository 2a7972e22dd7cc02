namespace Zuzu;

/// <summary>What the sounds of the skills are for, by their place in the list.</summary>
public static class SkillSound
{
    public const int FairyComes = 0;
    public const int FairyFlies = 1;
    public const int FairyGoes = 2;
    public const int Wheels = 3;
    public const int Throw = 4;
    public const int Splash = 5;
    public const int Wand = 6;
    public const int Spell = 7;
    public const int Croak = 8;
    public const int Hop = 9;
    public const int MagnetLands = 10;
    public const int MagnetHums = 11;
}
