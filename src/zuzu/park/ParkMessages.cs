namespace Zuzu;

/// <summary>Somebody wants a seat in the room that is open.</summary>
public class Msg_PlayerJoin(LC_PlayerInfo info) : BaseMessage
{
    public LC_PlayerInfo Info = info;
}

/// <summary>A seat has changed: the room looks whether the game can begin.</summary>
public class Msg_CheckBeginButton : BaseMessage;

/// <summary>The child has sent a player away.</summary>
public class Msg_RoomDeletePlayer : BaseMessage;

/// <summary>A game in a room was won or lost.</summary>
public class Msg_CountStar(Count_Type type) : BaseMessage
{
    public Count_Type type = type;
}

/// <summary>The steps of the room were listed anew (type 0), or only have to be drawn again.</summary>
public class Msg_DoRefreshProgressListView(int type) : BaseMessage
{
    public int type = type;
}

/// <summary>The child has done something that a daily task asks for, so many times.</summary>
public sealed class Msg_TaskComplete(LC_TaskType type, int amount) : BaseMessage
{
    public LC_TaskType Type { get; } = type;

    public int Amount { get; } = amount;
}

/// <summary>What was done for the daily tasks is due at the school.</summary>
public class Msg_PostTaskComplete : BaseMessage;

/// <summary>The reward of a task was collected.</summary>
public class Msg_GetTaskReward : BaseMessage;

/// <summary>The ranking of the park has to be fetched again.</summary>
public class Msg_GetRankData : BaseMessage;

/// <summary>The state of the festival has to be fetched again.</summary>
public class Msg_GetActivityData : BaseMessage;

/// <summary>The state of the race has to be fetched again.</summary>
public class Msg_GetDivazavRace : BaseMessage;

/// <summary>One ranking of the race has to be fetched.</summary>
public class Msg_GetDivazavRaceRank(int match_type, int question_type) : BaseMessage
{
    public int match_type = match_type, question_type = question_type;
}

/// <summary>The first round of the race has been run.</summary>
public class Msg_Race1Over : BaseMessage;

/// <summary>The child has booked a time for the race.</summary>
public class Msg_SelectTimeOver : BaseMessage;

/// <summary>The scene of a game is read and only waits for its players; sent in every frame from then on.</summary>
public class Msg_LoadingGameComplete : BaseMessage;

/// <summary>The energy has changed: its counters refresh.</summary>
public class Msg_UpateEnergyItem : BaseMessage;

/// <summary>The coins have changed: their counters refresh.</summary>
public class Msg_UpateZqxItem : BaseMessage;
