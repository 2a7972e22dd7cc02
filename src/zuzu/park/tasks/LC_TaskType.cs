namespace Zuzu;

/// <summary>What daily tasks ask for; the school knows them by these numbers.</summary>
public enum LC_TaskType
{
    Answer = 1,
    Win,
    Share,
    GetFirecracker,
    JoinCattleRace,
    GetRedPacket,
    NewUser,
}
