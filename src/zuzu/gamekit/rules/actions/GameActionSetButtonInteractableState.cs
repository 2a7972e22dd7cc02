/*
 * Finds a button, sets whether it can be pressed, and keeps the button for later runs. The target
 * may be given directly or be the button on the owner or on the colliding object.
 */
using Stage;

namespace Zuzu;

/// <summary>Lets a button take presses, or no more.</summary>
public class GameActionSetButtonInteractableState : GameAction
{
    public GameActionHelper.TargetType TargetType;
    public Button? Target;
    public bool Interactable;
    public bool AnimateChanges;

    private Button? button;

    public override IReadOnlyList<object?> GetReferencesForContainer() => [Target];

    public override void SetReferencesFromContainer(IReadOnlyList<object?> references)
    {
        if (references is [var target])
            Target = target as Button;
    }

    protected override void Execute(bool isStart)
    {
        // A kept button is used again while it is live. A colliding target is looked up on each
        // run, because every collision may bring another object.
        if (button.Live() == null || TargetType == GameActionHelper.TargetType.CollidingSceneObject)
            button = GameActionHelper.ResolveTarget(TargetType, this, Target);
        // No button means no change and, unlike with Aim, no warning.
        button?.Interactable = Interactable;
        // The state has already been set by now; asking for animation only adds this warning.
        if (button != null && AnimateChanges)
            KitLog.Warning($"{button.Object}: animated changes of the interactable state are not available");
    }
}
