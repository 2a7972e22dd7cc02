using Stage;
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Writes about a game item on the label beside it.</summary>
public abstract class ShowGameItemInfo(ItemKind kind) : KindDisplay(kind)
{
    private readonly Caption caption = new();

    /// <summary>{0} is the item's number, {1} its name, {2} its description, {3} what it costs.</summary>
    public LocalisableText Text = new("{1}");

    /// <summary>The older name of <see cref="Text"/>.</summary>
    public string Key = "";

    public override void RunMethod(bool isStart = true)
    {
        if (GameItem is { } item)
            caption.Write(Beside<Label>(), Text.GetValue(), item.number, item.name, item.Description, item.ValueToUnlock);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Key == "")
            return;
        Text.Data = Key;
        KitLog.Warning($"The Key property on the ShowXxxInfo component on {Object.Name} is deprecated and will be removed. "
            + "Copy the value over to the Text property instead and set Key to empty.");
    }
}

public class ShowLevelInfo() : ShowGameItemInfo(Levels);
public class ShowPlayerInfo() : ShowGameItemInfo(Players);
public class ShowWorldInfo() : ShowGameItemInfo(Worlds);
public class ShowCharacterInfo() : ShowGameItemInfo(Characters);
public class ShowGenericGameItemInfo() : ShowGameItemInfo(GenericItems);
