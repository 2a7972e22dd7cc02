using Stage;
using static Zuzu.UnlockGameItemButton;

namespace Zuzu;

/// <summary>What buttons share that open an item for coins: the question before, the news after, and the paying.</summary>
/// <remarks>
/// In the texts {0} is the item's name, {1} its description, {2} its price. A dialog may show a template besides, which may be
/// moved by states of its own and may bring the buttons.
/// </remarks>
/// <param name="localisationBase">What the keys of its texts begin with.</param>
public abstract class CoinButton<T>(string localisationBase) : GameItemContextBaseRunnable<T> where T : GameItem, new()
{
    private readonly Caption caption = new();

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
    public string UnlockContentTemplate = "";
    public AnimatorState[]? UnlockContentAnimationSet;
    public bool UnlockContentShowsButtons;

    protected static Player CurrentPlayer => GameManager.Instance!.Player!;

    protected string LocalisationBase => localisationBase;

    /// <summary>The item that the coins go for.</summary>
    protected abstract T? Offered { get; }

    public static string? ValueOrNull(string? text) => string.IsNullOrEmpty(text) ? null : text;

    /// <summary>Takes the coins and opens the item, on every button that shows it too; both are saved together.</summary>
    public virtual void ProcessUnlock()
    {
        var item = Offered!;
        CurrentPlayer.Coins -= item.ValueToUnlock;
        CurrentPlayer.UpdatePreferences();
        if (!item.IsUnlocked)
            GetGameItemManager()!.Unlocked?.Invoke(item);
        item.IsUnlocked = true;
        item.UpdatePreferences();
        PreferencesFactory.Save();
    }

    public Art? DialogSpriteToUse(DialogSpriteType spriteType, LocalisableSprite? sprite = null) => spriteType switch
    {
        DialogSpriteType.Custom => sprite?.GetSprite(),
        DialogSpriteType.FromGameItem => Offered?.GetSpriteUnlockWindow() ?? Offered?.Sprite,
        _ => null,
    };

    protected static LocalisableText Localised(string kind, string key) =>
        LocalisableText.CreateLocalised($"{kind}.Unlock.{key}");

    /// <summary>Leads through the dialogs that are wanted to the paying.</summary>
    protected void Buy()
    {
        if (ShowConfirmWindow)
            Dialog(ConfirmTitleText, ConfirmText1, ConfirmText2, DialogSpriteToUse(ConfirmDialogSpriteType, ConfirmDialogSprite))
                .With(ConfirmContentTemplate, ConfirmContentAnimationSet, ConfirmContentShowsButtons)
                .Ask(Open);
        else
            Open();
    }

    /// <summary>The two texts of the news; asked for once each time that it is shown.</summary>
    protected abstract (LocalisableText First, LocalisableText Second) Announce();

    protected ItemDialog Dialog(LocalisableText title, LocalisableText text1, LocalisableText? text2, Art? picture) =>
        ItemDialog.Open(Filled(title), Filled(text1), Filled(text2), picture);

    private void Open()
    {
        if (!ShowUnlockWindow)
        {
            ProcessUnlock();
            return;
        }
        var (first, second) = Announce();
        Dialog(UnlockTitleText, first, second, DialogSpriteToUse(DialogSpriteType.FromGameItem))
            .With(UnlockContentTemplate, UnlockContentAnimationSet, UnlockContentShowsButtons)
            .Announce(Offered!.IsUnlocked, ProcessUnlock);
    }

    private string Filled(LocalisableText? text) =>
        caption.Fill(Object, text?.GetValue() ?? "", Offered!.name, Offered.Description, Offered.ValueToUnlock) ?? "";
}
