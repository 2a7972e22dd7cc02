using Stage;

namespace Zuzu;

/// <summary>Makes its object bigger on a tablet.</summary>
public sealed class ItemSize : Component
{
    internal static float Growth => Global.isPad ? 1.3333f : 1;

    protected override void OnCreated() => Object.Size *= Growth;
}
