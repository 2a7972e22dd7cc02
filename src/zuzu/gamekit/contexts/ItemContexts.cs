using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Only stands for an item, so that other components can refer to it.</summary>
public abstract class ItemContext(ItemKind kind) : GameItemContextBase
{
    public override IBaseGameItemManager? GetIBaseGameItemManager() => kind.Items();
}

public class LevelGameItemContext() : ItemContext(Levels);
public class PlayerGameItemContext() : ItemContext(Players);
public class WorldGameItemContext() : ItemContext(Worlds);
public class CharacterGameItemContext() : ItemContext(Characters);
