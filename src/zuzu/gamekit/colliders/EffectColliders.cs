/*
 * Turns contacts that count into changes of coins, points, health or stars, or into the end of a
 * part. GenericCollider decides whether a contact counts and calls EnterOccurred or StayOccurred,
 * and both lead to Adjust, which a subclass supplies. Leaving a zone adjusts nothing.
 */
using Stage;

namespace Zuzu;

/// <summary>Changes one thing in the game whenever a contact begins or lasts.</summary>
public abstract class EffectCollider : GenericCollider
{
    /// <summary>
    /// Looked up at each use, so a change of player or part is followed; when there is none, the
    /// effect is skipped.
    /// </summary>
    protected static Player? Player => GameManager.Instance?.Player;
    protected static Level? Level => GameManager.Instance?.Levels.Selected;

    public override void EnterOccurred(SceneObject other) => Adjust();

    public override void StayOccurred(SceneObject other) => Adjust();

    protected abstract void Adjust();
}

public class CoinCollider : EffectCollider
{
    public int CoinChange = 1;
    public bool ChangePlayerCoins = true;
    public bool ChangeLevelCoins = true;

    protected override void Adjust()
    {
        // The two switches are independent: with both on, one contact gives the full CoinChange to
        // the player and again to the part.
        if (ChangePlayerCoins)
            Player?.AddCoins(CoinChange);
        if (ChangeLevelCoins)
            Level?.AddCoins(CoinChange);
    }
}

public class PointsCollider : EffectCollider
{
    public int PointsChange = 1;
    public bool ChangePlayerPoints = true;
    public bool ChangeLevelPoints = true;

    protected override void Adjust()
    {
        if (ChangePlayerPoints)
            Player?.AddPoints(PointsChange);
        if (ChangeLevelPoints)
            Level?.AddPoints(PointsChange);
    }
}

public class HealthCollider : EffectCollider
{
    /// <summary>
    /// Added to the health, so the negative default lowers it: 0.5 becomes 0.4. While ProcessWithin
    /// is on, each stay that counts takes the same amount again.
    /// </summary>
    public float HealthChange = -0.1f;

    protected override void Adjust() => Player?.Health += HealthChange;
}

public class StarCollider : EffectCollider
{
    public int StarNumber = 1;

    protected override void Adjust() => Level?.StarWon(StarNumber, true);
}

/// <summary>Ends the part that is played.</summary>
public abstract class EndLevelCollider(bool isWon) : EffectCollider
{
    public float ShowDialogDelay;

    /// <summary>
    /// Runs for a stay as well as for an entry; without a LevelManager nothing happens.
    /// </summary>
    protected override void Adjust() => LevelManager.Instance?.GameOver(isWon, ShowDialogDelay);
}

public class WinLevelCollider() : EndLevelCollider(isWon: true);
public class LoseLevelCollider() : EndLevelCollider(isWon: false);
