using Stage;
using static Zuzu.UnlockGameItemButton;

namespace Zuzu;

// Opening a locked item for coins.
public abstract partial class GameItemButton<T>
{
    /// <summary>A press on a locked item offers to open it for coins.</summary>
    public bool ClickToUnlock;

    public LocalisableText UnlockText1 = Localised(localisationBase, "New.Text1");
    public LocalisableText UnlockText2 = Localised(localisationBase, "New.Text2");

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

    protected override T? Offered => GetGameItem<T>();

    public virtual void ClickLocked()
    {
        var item = Offered!;
        if (SelectionMode == GameItemButton.SelectionModeType.Select)
        {
            GetGameItemManager()!.Selected = item;
            PreferencesFactory.Save();
        }
        if (!ClickToUnlock || !item.UnlockWithCoins)
            return;
        if (CurrentPlayer.Coins >= item.ValueToUnlock)
            Buy();
        else if (ShowNotEnoughCoinsWindow)
            Dialog(NotEnoughCoinsTitleText, NotEnoughCoinsText1, NotEnoughCoinsText2,
                    DialogSpriteToUse(NotEnoughCoinsDialogSpriteType, NotEnoughCoinsDialogSprite))
                .With(NotEnoughCoinsContentTemplate, NotEnoughCoinsContentAnimationSet, NotEnoughCoinsContentShowsButtons)
                .Refuse();
    }

    protected override (LocalisableText, LocalisableText) Announce() => (UnlockText1, UnlockText2);
}
