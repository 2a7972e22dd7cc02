namespace Zuzu;

/// <summary>Who speaks in an exercise.</summary>
public enum TalkNpc
{
    zuzu = 0,
    ruvu = 1,
    rozurave = 2,
}
