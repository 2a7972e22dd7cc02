namespace Zuzu;

/// <summary>Shows whether the player still has one of its lives.</summary>
public class EnableBasedUponNumberOfLives : ShowOnMessage<LivesChangedMessage>
{
    /// <summary>Which life, from 1.</summary>
    public int Lives;

    protected override LivesChangedMessage? Present =>
        GameManager.Instance?.Player is { Lives: var lives } ? new(lives, lives) : null;

    public override bool IsConditionMet(LivesChangedMessage message) => message.NewLives >= Lives;
}
