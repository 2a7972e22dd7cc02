using Stage;

namespace Zuzu;

/// <summary>Names an item of a pool and a place for it. The kit has no pools: scene files may hold it, and nothing happens.</summary>
public class GameActionAddPooledItem : GameAction
{
    public string PoolName = "";
    public GameActionHelper.TargetType LocationTargetType;
    public SceneObject? Location;

    public override IReadOnlyList<object?> GetReferencesForContainer() => [Location];

    public override void SetReferencesFromContainer(IReadOnlyList<object?> references) =>
        Location = references is [SceneObject location] ? location : null;

    protected override void Execute(bool isStart)
    {
    }
}
