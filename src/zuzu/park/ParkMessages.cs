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
