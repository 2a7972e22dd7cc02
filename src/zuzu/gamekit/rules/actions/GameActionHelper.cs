/*
 * Hands an owner to the actions in a list, runs them in list order, and works out which object or
 * component an action is aimed at. InitialiseGameActions has to come before a run, because targets
 * and delayed runs rely on the owner. The context given to a run is stored on each action, where
 * ResolveTarget later finds the colliding object.
 */
using Stage;

namespace Zuzu;

/// <summary>Runs lists of actions, and finds what an action works on.</summary>
public static class GameActionHelper
{
    public enum TargetType
    {
        ThisSceneObject = 0,
        Specified = 1,
        CollidingSceneObject = 2,
    }

    public static void InitialiseGameActions(List<GameActionReference> references, Component owner) =>
        GameRule.InitialiseAll(references, owner);

    /// <summary>
    /// The fresh context holds no other object, so CollidingSceneObject resolves to null in such a
    /// run.
    /// </summary>
    public static void ExecuteGameActions(List<GameActionReference> references, bool isStart) =>
        ExecuteGameActions(references, isStart, new());

    public static void ExecuteGameActions(List<GameActionReference> references, bool isStart,
        GameAction.GameActionInvocationContext context)
    {
        foreach (var reference in references)
        {
            // Set before the run, since an action without delay reads it at once. An action held
            // by several references keeps only the latest context, and a delayed one sees
            // whichever is there when its wait is over. A reference that holds nothing is passed
            // over.
            reference.Held?.InvocationContext = context;
            reference.Held?.ExecuteInternal(isStart);
        }
    }

    /// <summary>
    /// Gives null when there is no owner, no specified object, no collision or an unknown type; the
    /// caller has to deal with that.
    /// </summary>
    public static SceneObject? ResolveTarget(TargetType type, GameAction action, SceneObject? specified) => type switch
    {
        TargetType.ThisSceneObject => action.Owner?.Object,
        TargetType.Specified => specified,
        TargetType.CollidingSceneObject => action.InvocationContext?.OtherSceneObject,
        _ => null,
    };

    /// <summary>The component that is specified, or that of its class on the object that is meant.</summary>
    public static T? ResolveTarget<T>(TargetType targetType, GameAction action, T? specified) where T : Component =>
        targetType == TargetType.Specified ? specified : ResolveTarget(targetType, action, (SceneObject?)null)?.Get<T>();
}
