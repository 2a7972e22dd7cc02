using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Stands for one game item: shows its picture, lock and best score, and selects or opens it when pressed.</summary>
/// <remarks>Objects that it would switch and does not find are passed over.</remarks>
/// <param name="localisationBase">What the keys of its questions begin with.</param>
public abstract partial class GameItemButton<T>(string localisationBase)
    : CoinButton<T>(localisationBase) where T : GameItem, new()
{
    /// <summary>False: it draws nothing, and leaves that to other components.</summary>
    public bool LegacyDisplayMode = true;

    public GameItemButton.SelectionModeType SelectionMode;

    /// <summary>Where a press on an open item leads; empty for nowhere.</summary>
    public string ClickUnlockedSceneToLoad = "";

    public SKColor CoinColorCanUnlock = SKColors.Lime;
    public SKColor CoinColorCantUnlock = SKColors.White;

    private GameItemManager<T, GameItem>? listenedTo;

    // what it draws on; found when it is created
    public SceneObject? HighlightObject { get; private set; }
    public Picture? DisplayImage { get; private set; }
    public SceneObject? LockObject { get; private set; }
    public SceneObject? AlreadyPlay { get; private set; }
    public SceneObject? HighScoreObject { get; private set; }
    public SceneObject? ValueToUnlockObject { get; private set; }
    public Label? ValueToUnlockAmount { get; private set; }

    /// <summary>Only what was set here; the button's item is <see cref="GameItemContextBase.GameItem"/>.</summary>
    public T? CurrentItem
    {
        get
        {
            KitLog.Error("GameItemButton CurrentItem property is DEPRECATED and no longer used. "
                + "Change references to GameItemButton GameItem or GetGameItem<T>() instead");
            return field;
        }
        set;
    }

    protected override bool RedrawsOnSelection => true;

    /// <summary>Draws the item as it is now.</summary>
    public virtual void SetupDisplay()
    {
        if (!LegacyDisplayMode)
            return;
        var item = GameItem!;
        ShowPicture(item);
        LockObject?.Visible = !item.IsUnlocked;
        if (AlreadyPlay is { } mark && GameManager.Instance?.Worlds.GetItem(item.number) is CustomWorld world)
            mark.Visible = world.WorldIsRealComplete();
        HighScoreObject?.Visible = item.IsUnlocked;
        Write("HighScoreText", $"{item.HighScore}");
        ValueToUnlockObject?.Visible = item.UnlockWithCoins && !(item.IsUnlocked && item.IsUnlockedAnimationShown);
        ValueToUnlockAmount?.Text = $"x{item.ValueToUnlock}";
        if (SelectionMode == GameItemButton.SelectionModeType.Select)
            HighlightObject?.Visible = GetGameItemManager()?.Selected?.number == item.number;
    }

    public override void RunMethod(bool isStart = true) => SetupDisplay();

    public void OnClick()
    {
        if (GameItem!.IsUnlocked)
            ClickUnlocked();
        else
            ClickLocked();
    }

    /// <summary>Selects the item; a part counts as watched from now on.</summary>
    public virtual void ClickUnlocked()
    {
        GetGameItemManager()!.Selected = (T)GameItem!;
        if (GameItem is CustomLevel { Watched: false } part)
        {
            part.Watched = true;
            PreferencesFactory.Save();
        }
        if (SelectionMode == GameItemButton.SelectionModeType.ClickThrough && ClickUnlockedSceneToLoad != "")
            GameManager.LoadSceneWithTransitions(ClickUnlockedSceneToLoad);
    }

    /// <summary>Opens the item of this button for good.</summary>
    public virtual void Unlock()
    {
        var item = GameItem!;
        item.IsUnlocked = item.IsUnlockedAnimationShown = true;
        item.UpdatePreferences();
        PreferencesFactory.Save();
        if (Get<Animator>() is { } animator)
            animator.Trigger("Unlock");
        else
            SetupDisplay();
    }

    public void UnlockIfNumberMatches(int number)
    {
        if (number == GameItem?.number)
            Unlock();
    }

    public void UnlockIfGameItemMatches(T item) => UnlockIfNumberMatches(item.number);

    /// <summary>Colours the price by whether the child can pay it.</summary>
    public virtual bool OnPlayerCoinsChanged(BaseMessage message)
    {
        if (ValueToUnlockAmount is not { } price)
            return false;
        var isEnough = ((PlayerCoinsChangedMessage)message).NewCoins >= GameItem!.ValueToUnlock;
        price.Ink = isEnough ? CoinColorCanUnlock : CoinColorCantUnlock;
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (LegacyDisplayMode)
            FindObjects();
        Get<Button>()?.Clicked.Add(OnClick);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (GameItem is { IsUnlocked: true, IsUnlockedAnimationShown: false })
            Unlock();
        listenedTo = GetGameItemManager();
        listenedTo?.Unlocked += UnlockIfGameItemMatches;
        GameManager.SafeAddListener<LocalisationChangedMessage>(OnLocalisationChanged);
        if (LegacyDisplayMode)
            GameManager.SafeAddListener<PlayerCoinsChangedMessage>(OnPlayerCoinsChanged);
    }

    protected override void OnRemoved()
    {
        base.OnRemoved();
        GameManager.SafeRemoveListener<LocalisationChangedMessage>(OnLocalisationChanged);
        GameManager.SafeRemoveListener<PlayerCoinsChangedMessage>(OnPlayerCoinsChanged);
        listenedTo?.Unlocked -= UnlockIfGameItemMatches;
    }

    /// <summary>Switches an object below the button, if there is one of the name.</summary>
    protected void Show(string name, bool visible) => Object.FindDeep(name)?.Visible = visible;

    /// <inheritdoc cref="Show"/>
    protected void Write(string name, string text) => Object.FindDeep(name)?.Get<Label>()?.Text = text;

    private void FindObjects()
    {
        HighlightObject = Object.FindDeep("Highlight");
        DisplayImage = Object.FindDeep("Sprite")?.Get<Picture>();
        LockObject = Find("Lock");
        AlreadyPlay = Object.FindDeep("AlreadyPlay");
        HighScoreObject = Object.FindDeep("HighScore");
        ValueToUnlockObject = Object.FindDeep("ValueToUnlock");
        ValueToUnlockAmount = ValueToUnlockObject?.FindDeep("ValueToUnlockAmount")?.Get<Label>();
    }

    private bool OnLocalisationChanged(BaseMessage message)
    {
        SetupDisplay();
        return true;
    }

    /// <summary>The item's own picture; else the one that the server names or that of the bundles, once it is there.</summary>
    private void ShowPicture(GameItem item)
    {
        if (DisplayImage is not { } picture)
            return;
        picture.Object.Visible = false;
        if ((item.GetSpriteSelectionMenu() ?? item.Sprite) is { } own)
            Arrive(own);
        else if (item.cover_image != "")
            ABManager.Instance.LoadHttpImage(Http.PicPrefix, item.cover_image, Arrive, Object);
        else
            ABManager.Instance.LoadImage(PictureOf(item), Arrive, Object);

        void Arrive(Art? art)
        {
            picture.Object.Visible = true;
            if (art != null)
                picture.Art = art;
        }
    }

    private static string PictureOf(GameItem item)
    {
        var world = item as CustomWorld ?? GameManager.Instance?.Worlds.Selected as CustomWorld;
        var (folder, number) = (world, item) switch
        {
            ({ id: var id }, World) => (ToolKit.GetStage_Folder_Prefix_ById(id), ToolKit.GetWorldRealNumber(id)),
            ({ id: var id }, Level) => (ToolKit.GetStage_Folder_Prefix_ById(id), ToolKit.GetLevelRealNumber(id, item.number)),
            _ => ("", item.number),
        };
        return $"Sprites{folder}/{item.IdentifierBase}/{item.IdentifierBase}_{number}.jpg";
    }
}
