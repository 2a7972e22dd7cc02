namespace Zuzu;

/// <summary>Shows whether one star of the part is won.</summary>
public class EnableBasedUponNumberOfStarsWon : ShowOnMessage<StarsWonMessage>
{
    /// <summary>Which star, from 1.</summary>
    public int Star;

    protected override StarsWonMessage? Present =>
        LevelManager.Instance?.Level is { } part ? new(part, part.StarsWon, part.StarsWon) : null;

    public override bool IsConditionMet(StarsWonMessage message) => message.Level.IsStarWon(Star);
}
