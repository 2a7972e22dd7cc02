/*
 * Resolves the object to hide, hides it, and then shows SwitchTo, which is always the specified
 * object and never the owner or colliding one by type.
 */
using Stage;

namespace Zuzu;

/// <summary>Hides one object and shows another.</summary>
public class GameActionSwapSceneObjects : GameAction
{
    public GameActionHelper.TargetType SwitchFromTargetType;
    public SceneObject? SwitchFrom;
    public SceneObject? SwitchTo;

    public override IReadOnlyList<object?> GetReferencesForContainer() => [SwitchFrom, SwitchTo];

    public override void SetReferencesFromContainer(IReadOnlyList<object?> references)
    {
        // Takes both or neither: a list that does not have exactly two entries changes nothing.
        if (references is [var from, var to])
            (SwitchFrom, SwitchTo) = (from as SceneObject, to as SceneObject);
    }

    protected override void Execute(bool isStart)
    {
        // Without an object to hide, SwitchTo stays as it is too; Aim has logged the warning. The
        // other way round, a missing SwitchTo still lets the first object be hidden.
        if (Aim(SwitchFromTargetType, SwitchFrom) is not { } from)
            return;
        from.Visible = false;
        SwitchTo.Live()?.Visible = true;
    }
}
