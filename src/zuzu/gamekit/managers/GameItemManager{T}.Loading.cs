namespace Zuzu;

// The ways to fill the list.
public partial class GameItemManager<T, TParent>
{
    /// <summary>Items from the bundles; where there is none, an empty one that coins open.</summary>
    /// <remarks>A price and <paramref name="loadFromResources"/> are only warned of.</remarks>
    public void Load(int startNumber, int lastNumber, int valueToUnlock = -1, bool loadFromResources = false,
        int worldNumber = -1)
    {
        if (loadFromResources)
            KitLog.Warning("Obsolete in v4.4: The Load() loadFromResources parameter no longer does anything. "
                + "Either subclass the GameItems if you need custom data or call LoadData() on the GameItem manually.");
        if (valueToUnlock != -1)
            KitLog.Warning(
                "Obsolete in v4.4: The Load() valueToUnlock parameter no longer does anything as the value is loaded from "
                + "the GameItem configuration files. Either call LoadAutomatic() or specify in configuration files instead.");
        Fill(startNumber, lastNumber - startNumber + 1, number =>
            GameItem.LoadFromResources<T>(TypeName, number, worldNumber) is { } stored
                ? SetUp(stored)
                : SetUp(new T(), number, valueToUnlock: 10));
    }

    /// <summary>Empty items, the first of them open.</summary>
    public void LoadAutomatic(int startNumber, int lastNumber, int valueToUnlock, bool unlockWithCompletion, bool unlockWithCoins)
    {
        Fill(startNumber, lastNumber - startNumber + 1, number =>
        {
            var item = SetUp(new T(), number, valueToUnlock);
            (item.UnlockWithCompletion, item.UnlockWithCoins) = (unlockWithCompletion, unlockWithCoins);
            return item;
        });
        OpenFirst();
    }

    /// <summary>Copies of an item of the bundles, or of the one that overrides it; they are counted from 1.</summary>
    public void LoadMasterWithOverrides(int startNumber, int lastNumber, string master, IReadOnlyList<NumberedGameItemReference<T>> overrides)
    {
        Fill(1, lastNumber - startNumber + 1, number =>
        {
            var name = overrides.FirstOrDefault(each => each.Number == number)?.GameItemReference ?? master;
            var item = GameManager.LoadResource<T>(name) ?? throw new FileNotFoundException($"there is no {TypeName} '{name}'");
            item.number = number;
            return SetUp(item);
        });
        if (overrides is [{ Number: not 1 }, ..])
            OpenFirst();
    }

    /// <summary>The course as the server describes it; packages are left empty and without a number.</summary>
    /// <remarks>It can be called like <see cref="Load"/>, but only the two numbers count.</remarks>
    public void LoadByTeledata(int startNumber, int lastNumber, int valueToUnlock = -1, bool loadFromResources = false,
        int worldNumber = -1) =>
        Fill(startNumber, lastNumber - startNumber + 1, number =>
        {
            var item = MakeOfApp();
            if (!holdsPlayers)
                item.number = number;
            DataManager.Instance.InitialiseTeledataObjectValues(ref item, number);
            return SetUp(item);
        });

    /// <summary>The lesson that is being opened, or its parts.</summary>
    public void LoadOnedata(int startNumber, int count) => Fill(startNumber, count, number =>
    {
        var item = MakeOfApp();
        item.number = number;
        DataManager.Instance.InitialiseOneObjectValues(ref item, number);
        return SetUp(item);
    });

    private static T MakeOfApp() => (T)(GameItem)(typeof(T).Name switch
    {
        nameof(Player) => new CustomPlayer(),
        nameof(World) => new CustomWorld(),
        nameof(Level) => new CustomLevel(),
        var kind => throw new NotSupportedException($"the server describes no {kind}"),
    });

    private static T SetUp(T item)
    {
        item.InitialiseRuntimeValues(GameConfiguration.Instance, Owner, GameManager.Messenger);
        return item;
    }

    private static T SetUp(T item, int number, int valueToUnlock)
    {
        item.Initialise(GameConfiguration.Instance, Owner, GameManager.Messenger, number,
            LocalisableText.CreateLocalised(), LocalisableText.CreateLocalised(), valueToUnlock: valueToUnlock);
        return item;
    }

    private static Player? Owner => holdsPlayers ? null : GameManager.Instance?.Player;

    private void Fill(int startNumber, int count, Func<int, T> make)
    {
        Items = [.. Enumerable.Range(startNumber, count).Select(make)];
        SetupSelectedItem();
        _isLoaded = true;
    }

    /// <summary>Selects what was selected last, else the first.</summary>
    public void SetupSelectedItem()
    {
        var last = Remembered();
        Selected = Array.FindLast(Items, item => item.number == last) ?? Selected ?? Items.FirstOrDefault();
    }

    private void OpenFirst()
    {
        if (Items.FirstOrDefault() is not { IsUnlocked: false } first)
            return;
        first.IsUnlocked = first.IsUnlockedAnimationShown = true;
        first.startunlocked = 1;
        first.UpdatePreferences();
    }
}
