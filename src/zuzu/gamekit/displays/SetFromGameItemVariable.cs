using System.Numerics;

namespace Zuzu;

/// <summary>Changes its object as a vector of a game item says.</summary>
public abstract class SetFromGameItemVariable(ItemKind kind) : KindDisplay(kind)
{
    /// <summary>Which of the item's vectors.</summary>
    public string Tag = "";

    public override void RunMethod(bool isStart = true)
    {
        if (GameItem is not { } item)
            return;
        if (item.Variables.GetVector3(Tag) is { } vector)
            Assign(vector.Value);
        else
            KitLog.Error($"{Object}: {item.IdentifierBase} {item.number} has no vector '{Tag}'");
    }

    protected abstract void Assign(Vector3 vector);
}
