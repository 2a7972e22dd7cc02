using Stage;
using static Zuzu.UnlockGameItemButton;

namespace Zuzu;

// Opening a locked item for coins. In the texts {0} is the item's name, {1} its description, {2} its price.
// A dialog may show a template besides, which may be moved by states of its own and may bring the buttons.
public abstract partial class GameItemButton<T>
{
    /// <summary>A press on a locked item offers to open it for coins.</summary>
    public bool ClickToUnlock;

    // "shall it be opened?"
    public bool ShowConfirmWindow;
    public LocalisableText ConfirmTitleText = Localised(localisationBase, "Title");
    public LocalisableText ConfirmText1 = Localised(localisationBase, "Confirm.Text1");
    public LocalisableText ConfirmText2 = LocalisableText.CreateNonLocalised();
    public DialogSpriteType ConfirmDialogSpriteType = DialogSpriteType.FromGameItem;
    public LocalisableSprite? ConfirmDialogSprite;
    public string ConfirmContentTemplate = "";
    public AnimatorState[]? ConfirmContentAnimationSet;
    public bool ConfirmContentShowsButtons;

    // "it is open"
    public bool ShowUnlockWindow = true;
    public LocalisableText UnlockTitleText = Localised(localisationBase, "Title");
    public LocalisableText UnlockText1 = Localised(localisationBase, "New.Text1");
    public LocalisableText UnlockText2 = Localised(localisationBase, "New.Text2");
    public string UnlockContentTemplate = "";
    public AnimatorState[]? UnlockContentAnimationSet;
    public bool UnlockContentShowsButtons;

    // "it costs more than there is"
    public bool ShowNotEnoughCoinsWindow = true;
    public LocalisableText NotEnoughCoinsTitleText = Localised(localisationBase, "Title");
    public LocalisableText NotEnoughCoinsText1 = Localised(localisationBase, "NotEnoughCoins");
    public LocalisableText? NotEnoughCoinsText2;
    public DialogSpriteType NotEnoughCoinsDialogSpriteType = DialogSpriteType.FromGameItem;
    public LocalisableSprite? NotEnoughCoinsDialogSprite;
    public string NotEnoughCoinsContentTemplate = "";
    public AnimatorState[]? NotEnoughCoinsContentAnimationSet;
    public bool NotEnoughCoinsContentShowsButtons;

    private static Player CurrentPlayer => GameManager.Instance!.Player!;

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
        if (CurrentPlayer.Coins < item.ValueToUnlock)
            SayItCostsMore();
        else if (ShowConfirmWindow)
            AskFirst();
        else
            OpenForCoins();
    }

    /// <summary>Opens the item on every button that shows it, and takes the coins.</summary>
    public void ProcessUnlock()
    {
        var item = (T)GameItem!;
        GetGameItemManager()!.Unlocked?.Invoke(item);
        CurrentPlayer.Coins -= item.ValueToUnlock;
        CurrentPlayer.UpdatePreferences();
        PreferencesFactory.Save();
    }

    public Art? DialogSpriteToUse(DialogSpriteType spriteType, LocalisableSprite? sprite = null) => spriteType switch
    {
        DialogSpriteType.Custom => sprite?.GetSprite(),
        DialogSpriteType.FromGameItem => GameItem!.GetSpriteUnlockWindow() ?? GameItem.Sprite,
        _ => null,
    };

    private static LocalisableText Localised(string kind, string key) => LocalisableText.CreateLocalised($"{kind}.Unlock.{key}");

    private void SayItCostsMore()
    {
        if (ShowNotEnoughCoinsWindow)
            Dialog(NotEnoughCoinsTitleText, NotEnoughCoinsText1, NotEnoughCoinsText2,
                    DialogSpriteToUse(NotEnoughCoinsDialogSpriteType, NotEnoughCoinsDialogSprite))
                .With(NotEnoughCoinsContentTemplate, NotEnoughCoinsContentAnimationSet, NotEnoughCoinsContentShowsButtons)
                .Tell(null);
    }

    private void AskFirst() =>
        Dialog(ConfirmTitleText, ConfirmText1, ConfirmText2, DialogSpriteToUse(ConfirmDialogSpriteType, ConfirmDialogSprite))
            .With(ConfirmContentTemplate, ConfirmContentAnimationSet, ConfirmContentShowsButtons)
            .Ask(OpenForCoins);

    private void OpenForCoins()
    {
        if (ShowUnlockWindow)
            Dialog(UnlockTitleText, UnlockText1, UnlockText2, DialogSpriteToUse(DialogSpriteType.FromGameItem))
                .With(UnlockContentTemplate, UnlockContentAnimationSet, UnlockContentShowsButtons)
                .Tell(ProcessUnlock);
        else
            ProcessUnlock();
    }

    private ItemDialog Dialog(LocalisableText title, LocalisableText text1, LocalisableText? text2, Art? picture) =>
        ItemDialog.Open(Filled(title), Filled(text1), Filled(text2), picture);

    private string Filled(LocalisableText? text) => text?.FormatValue(GameItem!.name, GameItem.Description, GameItem.ValueToUnlock) ?? "";
}
