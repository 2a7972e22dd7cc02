namespace Zuzu;

/// <summary>Wins the stars of the part that is played as an amount reaches their targets. It never takes one back.</summary>
/// <param name="amountOf">The amount that a message brings.</param>
/// <param name="stars">How many stars it can win; the fifth always has the part's own target.</param>
public abstract class StarsWonHandler<T>(Func<T, int> amountOf, int stars) : RunOnMessage<T> where T : BaseMessage
{
    /// <summary>The part's own targets count instead of these.</summary>
    public bool TargetsFromLevelConfig;

    public int Target1Star = 10;
    public int Target2Stars = 20;
    public int Target3Stars = 30;
    public int Target4Stars = 40;

    public override bool RunMethod(T message)
    {
        if (LevelManager.Instance?.Level is not { } part)
            return true;
        ReadOnlySpan<float> targets = TargetsFromLevelConfig
            ? [part.Star1Target, part.Star2Target, part.Star3Target, part.Star4Target, part.Star5Target]
            : [Target1Star, Target2Stars, Target3Stars, Target4Stars, part.Star5Target];
        for (var star = 1; star <= stars; star++)
            if (amountOf(message) >= targets[star - 1])
                part.StarWon(star, true);
        return true;
    }
}

public class StarsWonHandlerCoins() : StarsWonHandler<LevelCoinsChangedMessage>(news => news.NewCoins, stars: 4);
public class StarsWonHandlerScore() : StarsWonHandler<LevelScoreChangedMessage>(news => news.NewScore, stars: 5);
