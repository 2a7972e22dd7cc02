namespace Zuzu;

/// <summary>Something of a game item changed, of whatever kind it is.</summary>
public abstract class GameItemMessage(GameItem gameItem) : BaseMessage
{
    public GameItem GameItem = gameItem;

    /// <summary>What changed, for diagnostic lines.</summary>
    protected abstract string Change { get; }

    public override string ToString() => $"GameItem Type {GameItem.IdentifierBase}, GameItem Number {GameItem.number}, {Change}";
}
