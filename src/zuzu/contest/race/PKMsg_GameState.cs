namespace Zuzu;

/// <summary>In a race on lanes: the child has come to the begin line, or a racer to the end line.</summary>
public sealed class PKMsg_GameState(string gameState, PK_Role? pkRole = null) : BaseMessage
{
    public const string BeginGame = PGMsg_GameState.BeginGame, RoleComplete = PGMsg_GameState.RoleComplete;

    public string gameState { get; } = gameState;

    /// <summary>Who has finished.</summary>
    public PK_Role? pkRole { get; } = pkRole;
}
