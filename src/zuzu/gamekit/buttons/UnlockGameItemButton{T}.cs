/*
 * Sells items for coins at the press of a button. OnCreated connects the click to Unlock, which
 * settles on an item, keeps it in _gameItemToUnlock and then either buys it or opens a dialog that
 * refuses. The base class sees that choice through Offered, and Announce picks the texts for it.
 * Announce also counts draws that hit an open item; the count is stored with the player and handed
 * to the manager at the next draw. OnFrame keeps the button in step with the coins and with what
 * is still locked.
 */
using Stage;
using static Zuzu.UnlockGameItemButton;

namespace Zuzu;

/// <summary>Spends the player's coins on an item: its own, the next one, or one that is drawn and may be open already.</summary>
public abstract class UnlockGameItemButton<T>(string localisationBase) : CoinButton<T>(localisationBase) where T : GameItem, new()
{
    /// <summary>
    /// Set it before OnCreated, which translates it into ContextMode once; a later switch between
    /// the modes from Selected upwards would not change which item is meant.
    /// </summary>
    public UnlockModeType UnlockMode;

    /// <summary>After so many draws of open items in a row only locked ones are drawn.</summary>
    public int MaxFailedUnlocks = 999;

    /// <summary>False: it takes presses as long as anything is locked, and says that the coins are not enough.</summary>
    public bool DisableIfCanNotUnlock = true;

    // "nothing can be opened"; these texts are shown as they stand
    public LocalisableText CanNotUnlockTitleText = Localised(localisationBase, "Title");
    public LocalisableText CanNotUnlockText1 = Localised(localisationBase, "NotEnoughCoins");
    public LocalisableText CanNotUnlockText2 = Localised(localisationBase, "Existing.Text2");
    public DialogSpriteType CanNotUnlockDialogSpriteType;
    public LocalisableSprite? CanNotUnlockDialogSprite;
    public string CanNotUnlockContentTemplate = "";
    public AnimatorState[]? CanNotUnlockContentAnimationSet;
    public bool CanNotUnlockContentShowsButtons;

    public LocalisableText UnlockedText1 = Localised(localisationBase, "New.Text1");
    public LocalisableText UnlockedText2 = Localised(localisationBase, "New.Text2");
    public LocalisableText AlreadyUnlockedText1 = Localised(localisationBase, "Existing.Text1");
    public LocalisableText AlreadyUnlockedText2 = Localised(localisationBase, "Existing.Text2");

    /// <summary>
    /// Chosen anew at each press; null before the first one and whenever no item is found.
    /// </summary>
    private T? _gameItemToUnlock;

    protected override T? Offered => _gameItemToUnlock;

    private GameItemManager.UnlockModeType Mode => ConvertToGameItemManagerUnlockMode(UnlockMode);

    /// <summary>
    /// Stored per player under a key made from LocalisationBase, so buttons with the same base
    /// share one count.
    /// </summary>
    private int FailedUnlockAttempts
    {
        get => CurrentPlayer.GetSettingInt($"{LocalisationBase}.FailedUnlockAttempts");
        set => CurrentPlayer.SetSetting($"{LocalisationBase}.FailedUnlockAttempts", value);
    }

    /// <summary>
    /// The first three modes are cast by value, so both enums must keep the same numbers for them:
    /// NextLocked stays 2, while ByNumber, which is 4, becomes GameItem.
    /// </summary>
    public static GameItemManager.UnlockModeType ConvertToGameItemManagerUnlockMode(UnlockModeType type) =>
        type < UnlockModeType.Selected ? (GameItemManager.UnlockModeType)type : GameItemManager.UnlockModeType.GameItem;

    /// <summary>There is nothing of the item to draw.</summary>
    public override void RunMethod(bool isStart = true)
    {
    }

    public void Unlock()
    {
        _gameItemToUnlock = Mode == GameItemManager.UnlockModeType.GameItem
            ? GetGameItem<T>()
            : GetGameItemManager()?.GetItemToTryCoinUnlocking(Mode, CurrentPlayer.Coins, FailedUnlockAttempts, MaxFailedUnlocks);
        // Without an item the price is null and the comparison is false, so a draw that finds
        // nothing ends in the refusal too. Coins equal to the price are enough.
        if (CurrentPlayer.Coins >= _gameItemToUnlock?.ValueToUnlock)
            Buy();
        else
            ItemDialog.Open(CanNotUnlockTitleText.GetValue(), CanNotUnlockText1.GetValue(), CanNotUnlockText2.GetValue(),
                    DialogSpriteToUse(CanNotUnlockDialogSpriteType, CanNotUnlockDialogSprite))
                .With(CanNotUnlockContentTemplate, CanNotUnlockContentAnimationSet, CanNotUnlockContentShowsButtons)
                .Refuse();
    }

    /// <summary>
    /// Has to run while IsUnlocked still tells the state before the purchase; otherwise a new item
    /// would be announced as one already open and counted as a failed draw.
    /// </summary>
    protected override (LocalisableText, LocalisableText) Announce()
    {
        var wasOpen = _gameItemToUnlock!.IsUnlocked;
        // After two draws of open items a third makes the count 3, and a locked one sets it back
        // to 0.
        FailedUnlockAttempts = wasOpen ? FailedUnlockAttempts + 1 : 0;
        CurrentPlayer.UpdatePreferences();
        return wasOpen ? (AlreadyUnlockedText1, AlreadyUnlockedText2) : (UnlockedText1, UnlockedText2);
    }

    protected override void OnCreated()
    {
        // Subtracting Selected, which is 3, maps the modes 3 to 6 onto the context modes 0 to 3:
        // ByNumber, 4, becomes 1. This precedes the base call so that the base class starts with
        // the right mode. The drawing modes leave ContextMode alone.
        if (Mode == GameItemManager.UnlockModeType.GameItem)
            ContextMode = (GameItemContext.ContextModeType)(UnlockMode - UnlockModeType.Selected);
        base.OnCreated();
        Get<Button>()?.Clicked.Add(Unlock);
    }

    protected override void OnFrame()
    {
        // Checked every frame, so a change in coins shows without any event; with no manager the
        // button is unusable.
        var isUsable = GetGameItemManager() is { } items && IsUsable(items);
        if (Get<Button>() is { } button && button.Interactable != isUsable)
            button.Interactable = isUsable;
        Get<Animator>()?.Enabled = isUsable;
    }

    /// <summary>
    /// With DisableIfCanNotUnlock off, coins don't matter here and Unlock does the refusing.
    /// Otherwise an own item must be locked and affordable: at a price of 50, 49 coins leave the
    /// button off and 50 turn it on.
    /// </summary>
    private bool IsUsable(GameItemManager<T, GameItem> items) =>
        !DisableIfCanNotUnlock ? items.HasMoreLockedCoinUnlockableItems()
        : Mode == GameItemManager.UnlockModeType.GameItem ? GameItem is { IsUnlocked: false } own
            && CurrentPlayer.Coins >= own.ValueToUnlock
        : items.CanTryCoinUnlocking(Mode, CurrentPlayer.Coins);
}

public class UnlockLevelButton() : UnlockGameItemButton<Level>("Level");
public class UnlockWorldButton() : UnlockGameItemButton<World>("World");
public class UnlockCharacterButton() : UnlockGameItemButton<Character>("Character");
public class UnlockGenericGameItemButton() : UnlockGameItemButton<GenericGameItem>("GenericGameItem");
