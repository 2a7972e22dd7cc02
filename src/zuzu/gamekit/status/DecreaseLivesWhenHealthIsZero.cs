namespace Zuzu;

/// <summary>No health left costs a life; the next one begins with all health.</summary>
public class DecreaseLivesWhenHealthIsZero : RunOnMessage<HealthChangedMessage>
{
    public override bool RunMethod(HealthChangedMessage message)
    {
        if (message.NewHealth > 0 || GameManager.Instance?.Player is not { } player)
            return true;
        player.Lives--;
        if (player.Lives > 0)
            player.Health = 1;
        return true;
    }
}
