using Stage;

namespace Zuzu;

/// <summary>Writes about a game item on the label beside it.</summary>
public class ShowGameItemInfo : GameItemContextBaseSelectableTypeRunnable
{
    /// <summary>{0} is the item's number, {1} its name, {2} its description, {3} what it costs.</summary>
    public string Text = "{1}";

    /// <summary>The text is the key of one in the table of texts.</summary>
    public bool IsLocalised;

    /// <summary>The older name of <see cref="Text"/>.</summary>
    public string Key = "";

    public override void RunMethod(bool isStart = true)
    {
        var text = new LocalisableText(IsLocalised, Text);
        if (GameItem is { } item)
            Get<Label>()?.Text = text.FormatValue(item.number, item.name, item.Description, item.ValueToUnlock);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Key == "")
            return;
        Text = Key;
        U.LogWarning($"The Key property on the ShowXxxInfo component on {Object.Name} is deprecated and will be removed. "
            + "Copy the value over to the Text property instead and set Key to empty.");
    }
}
