namespace Zuzu;

/// <summary>The child has come to the begin line, or a racer to the end line.</summary>
public sealed class PGMsg_GameState(string gameState, Parkour_Role? parkourRole = null) : BaseMessage
{
    public const string BeginGame = "BeginGame";
    public const string RoleComplete = "RoleComplete";

    public string gameState { get; } = gameState;

    /// <summary>Who has finished.</summary>
    public Parkour_Role? parkourRole { get; } = parkourRole;
}
