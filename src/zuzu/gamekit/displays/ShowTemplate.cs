using Stage;
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Shows the object that was stored for a game item. Each is made once.</summary>
public abstract class ShowTemplate(ItemKind kind) : KindDisplay(kind)
{
    private readonly Dictionary<int, SceneObject?> made = [];
    private SceneObject? shown;

    public LocalisableTemplateType TemplateType;

    /// <summary>Which template, when the type is custom.</summary>
    public string Name = "";

    /// <summary>Where it is put; none for this object.</summary>
    public SceneObject? Parent;

    public bool WorldPositionStays;

    public override void RunMethod(bool isStart = true)
    {
        if (GameItem is not { } item)
            return;
        shown.Live()?.Visible = false;
        if (!made.TryGetValue(item.number, out shown) || shown is { Removed: true })
            made[item.number] = shown = item.InstantiateTemplate(TemplateType, Name, Parent ?? Object, WorldPositionStays);
        shown?.Visible = true;
    }
}

public class ShowLevelTemplate() : ShowTemplate(Levels);
public class ShowPlayerTemplate() : ShowTemplate(Players);
public class ShowWorldTemplate() : ShowTemplate(Worlds);
public class ShowCharacterTemplate() : ShowTemplate(Characters);
