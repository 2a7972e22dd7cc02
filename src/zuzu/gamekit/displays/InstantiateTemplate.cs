using Stage;
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Makes the object that was stored for a game item: for the one that is selected when this is created.</summary>
public abstract class InstantiateTemplate(ItemKind kind) : RunOnState
{
    public LocalisableTemplateType TemplateType;

    /// <summary>Which template, when the type is custom.</summary>
    public string Name = "";

    /// <summary>Where it is put; none for this object.</summary>
    public SceneObject? Parent;

    public bool WorldPositionStays;

    public GameItem? CurrentItem { get; private set; }

    public virtual GameItem? GetCurrentItem() => kind.Items()?.BaseSelected;

    public override void RunMethod() => CurrentItem?.InstantiateTemplate(TemplateType, Name, Parent ?? Object, WorldPositionStays);

    protected override void OnCreated()
    {
        CurrentItem = GetCurrentItem();
        base.OnCreated();
    }
}

public class InstantiateLevelTemplate() : InstantiateTemplate(Levels);
public class InstantiatePlayerTemplate() : InstantiateTemplate(Players);
public class InstantiateWorldTemplate() : InstantiateTemplate(Worlds);
public class InstantiateCharacterTemplate() : InstantiateTemplate(Characters);
