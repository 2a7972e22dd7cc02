/*
 * Carries the health before and after as fractional numbers; a new value below the old one means
 * that health was lost.
 */
namespace Zuzu;

/// <summary>The player grew healthier or weaker.</summary>
public class HealthChangedMessage(float newHealth, float oldHealth) : BaseMessage
{
    public float NewHealth = newHealth;
    public float OldHealth = oldHealth;

    public override string ToString() => $"New Health {NewHealth}, Old Health {OldHealth}";
}
