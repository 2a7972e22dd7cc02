namespace Zuzu;

/// <summary>Shows something of a game item of the kind that its class is named after.</summary>
public abstract class KindDisplay(ItemKind kind) : GameItemDisplay
{
    public override IBaseGameItemManager? GetIBaseGameItemManager() => kind.Items();
}
