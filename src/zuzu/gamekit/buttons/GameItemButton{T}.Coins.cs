namespace Zuzu;

// Opening a locked item for coins.
public abstract partial class GameItemButton<T>
{
    /// <summary>A press on a locked item offers to open it for coins.</summary>
    public bool ClickToUnlock;

    // what is asked and told on the way
    public bool ShowConfirmWindow;
    public bool ShowUnlockWindow = true;
    public bool ShowNotEnoughCoinsWindow = true;

    private static Player Player => GameManager.Instance!.Player!;

    public virtual void ClickLocked()
    {
        var item = GameItem!;
        if (SelectionMode == GameItemButton.SelectionModeType.Select)
        {
            GetGameItemManager()!.Selected = (T)item;
            PreferencesFactory.Save();
        }
        if (!ClickToUnlock || !item.UnlockWithCoins)
            return;
        if (Player.Coins < item.ValueToUnlock)
        {
            if (ShowNotEnoughCoinsWindow)
                Tell(null, "NotEnoughCoins");
        }
        else if (ShowConfirmWindow)
            ShowTip.Instance.ShowPanelGetResult(Text("Confirm.Text1"), OpenForCoins, null, Text("Title"), "确定", "取消");
        else
            OpenForCoins();
    }

    /// <summary>Opens the item on every button that shows it, and takes the coins.</summary>
    public void ProcessUnlock()
    {
        var item = (T)GameItem!;
        GetGameItemManager()!.Unlocked?.Invoke(item);
        Player.Coins -= item.ValueToUnlock;
        Player.UpdatePreferences();
    }

    private void OpenForCoins()
    {
        if (ShowUnlockWindow)
            Tell(ProcessUnlock, "New.Text1", "New.Text2");
        else
            ProcessUnlock();
    }

    private void Tell(Action? then, params string[] texts) =>
        ShowTip.Instance.ShowPanelMessage(string.Join('\n', texts.Select(Text)), then, Text("Title"), "确定");

    private string Text(string key) => LocalisableText.CreateLocalised($"{localisationBase}.Unlock.{key}")
        .FormatValue(GameItem!.name, GameItem.Description, GameItem.ValueToUnlock);
}
