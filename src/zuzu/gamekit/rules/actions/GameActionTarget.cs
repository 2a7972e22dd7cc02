/*
 * Resolves a target and applies the deed that a subclass passes to the constructor, so each
 * subclass is a single line. Aim settles what happens without a target: a warning, and the deed is
 * not run.
 */
using Stage;

namespace Zuzu;

/// <summary>Does something to an object.</summary>
public abstract class GameActionTarget(Action<SceneObject> deed) : GameAction
{
    public GameActionHelper.TargetType TargetType;
    public SceneObject? Target;

    public override IReadOnlyList<object?> GetReferencesForContainer() => [Target];

    public override void SetReferencesFromContainer(IReadOnlyList<object?> references)
    {
        // A list of any length but one leaves Target unchanged; an entry of another class clears
        // it.
        if (references is [var target])
            Target = target as SceneObject;
    }

    protected override void Execute(bool isStart)
    {
        if (Aim(TargetType, Target) is { } target)
            deed(target);
    }
}

public class GameActionDestroySceneObject() : GameActionTarget(target => target.Remove());
/// <summary>
/// Only visibility changes, so the object stays and GameActionEnableSceneObject can show it again.
/// </summary>
public class GameActionDisableSceneObject() : GameActionTarget(target => target.Visible = false);
public class GameActionEnableSceneObject() : GameActionTarget(target => target.Visible = true);
