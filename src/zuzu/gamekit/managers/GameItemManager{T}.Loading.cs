namespace Zuzu;

// The ways to fill the list.
public partial class GameItemManager<T, TParent>
{
    /// <summary>Items from the bundles; where there is none, an empty one that coins open.</summary>
    public void Load(int startNumber, int lastNumber, int worldNumber = -1) => Fill(startNumber, lastNumber - startNumber + 1, number =>
    {
        if (GameItem.LoadFromResources<T>(TypeName, number, worldNumber) is { } stored)
            return SetUp(stored);
        return SetUp(new T(), number, valueToUnlock: 10);
    });

    /// <summary>Empty items, the first of them open.</summary>
    public void LoadAutomatic(int startNumber, int lastNumber, int valueToUnlock, bool unlockWithCoins)
    {
        Fill(startNumber, lastNumber - startNumber + 1, number =>
        {
            var item = SetUp(new T(), number, valueToUnlock);
            item.UnlockWithCoins = unlockWithCoins;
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
    public void LoadByTeledata(int startNumber, int lastNumber) => Fill(startNumber, lastNumber - startNumber + 1, number =>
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
