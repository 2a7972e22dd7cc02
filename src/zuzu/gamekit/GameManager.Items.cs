using UnlockModeType = Zuzu.GameItem.UnlockModeType;

namespace Zuzu;

// Packages, lessons, parts and characters, and how the template wants them to be made.
public partial class GameManager
{
    /// <summary>The study stages that there is a package for.</summary>
    private static readonly int[] priceIds = [PriceId.Preschool, PriceId.FirstGrade, PriceId.SecondGrade];

    public GameItemSetupMode PlayerSetupMode = GameItemSetupMode.Automatic;
    public int PlayerCount = 1;

    public GameItemSetupMode WorldSetupMode;
    public int NumberOfAutoCreatedWorlds;
    public UnlockModeType WorldUnlockMode;
    public int CoinsToUnlockWorlds = 10;

    public GameItemSetupMode LevelSetupMode;

    /// <summary>How many parts there are in a game without lessons; with lessons each has its range.</summary>
    public int NumberOfAutoCreatedLevels = 10;
    public List<PartRange> WorldLevelNumbers = [];
    public UnlockModeType LevelUnlockMode;
    public int CoinsToUnlockLevels = 10;

    /// <summary>The name of the part in the bundles that all are copies of, and those that are not.</summary>
    public string LevelMaster = "";
    public List<NumberedLevelReference> NumberedLevelReferences = [];

    public GameItemSetupMode CharacterSetupMode;
    public int NumberOfAutoCreatedCharacters = 10;
    public UnlockModeType CharacterUnlockMode;
    public int CoinsToUnlockCharacters = 10;

    // older templates carry these; the setup modes have taken their place
    public bool AutoCreateWorlds;
    public bool LoadWorldDatafromResources;
    public bool AutoCreateLevels;
    public bool LoadLevelDatafromResources;
    public bool AutoCreateCharacters;
    public bool LoadCharacterDatafromResources;

    private (string User, int Package, string Stage) playersAreOf;

    /// <summary>The packages of the child that learns now. What they hold is never that of another user or package.</summary>
    public PlayerGameItemManager Players
    {
        get
        {
            if (IsInitialised && playersAreOf != PlayersNow)
                LoadPlayers();
            return field;
        }
        set;
    } = new();

    public WorldGameItemManager Worlds { get; set; } = new();

    /// <summary>The parts of the selected lesson.</summary>
    public LevelGameItemManager Levels { get; set; } = new();

    public CharacterGameItemManager Characters { get; set; } = new();

    /// <summary>The package that the child learns in.</summary>
    public Player? Player { get => Players.Selected; set => Players.Selected = value; }

    public int DefaultLives => Player?.GetCounter("Lives")?.Configuration.IntDefault ?? 0;

    private static (string, int, string) PlayersNow => (Global.userInfo.UID, CurrentPackage.Id, Global.userInfo.StudyStage);

    public Player? GetPlayer() => Player;
    public Player? GetPlayer(int number) => Players.GetItem(number);
    public void SetPlayerByNumber(int number) => Players.SetSelected(number);

    public int StarsSum() => Worlds.Sum(static world => world.LevelStarCountTotal());
    public int WorldsAllEnergy() => Worlds.Sum(static world => world.Score);

    public static IBaseGameItemManager? GetIBaseGameItemManager(GameConfiguration.GameItemType type) => type switch
    {
        GameConfiguration.GameItemType.Character => Instance?.Characters,
        GameConfiguration.GameItemType.Level => Instance?.Levels,
        GameConfiguration.GameItemType.Player => Instance?.Players,
        GameConfiguration.GameItemType.World => Instance?.Worlds,
        _ => null,
    };

    /// <summary>Leaves the lesson: another course has begun, and nothing of this one may count there.</summary>
    public void CloseLesson()
    {
        Worlds = new();
        Levels = new();
    }

    /// <summary>Makes the lesson that the data hub is opening, with its parts.</summary>
    public void InitWorldAndLevel()
    {
        CloseLesson();
        if (WorldSetupMode == GameItemSetupMode.None)
        {
            MakePartsWithoutLessons();
            return;
        }
        if (WorldSetupMode == GameItemSetupMode.Specified)
            Worlds.LoadByTeledata(1, NumberOfAutoCreatedWorlds = DataManager.Instance.GetWorldsCount());
        else if (WorldSetupMode == GameItemSetupMode.Specified_2)
            Worlds.LoadOnedata(DataManager.Instance.curr_worldnum, 1);
        else
            Make(Worlds, WorldSetupMode, 1, NumberOfAutoCreatedWorlds, CoinsToUnlockWorlds, WorldUnlockMode);
        for (var i = 0; i < Worlds.Items.Length; i++)
            Worlds.Items[i].Levels = MakeParts(i, Worlds.Items[i].number);
        Levels = Worlds.Selected?.Levels ?? Levels;
    }

    /// <summary>Called when the card of a finished lesson is shown; for scripts to fill.</summary>
    public void CompleteGourse()
    {
    }

    private void MakePartsWithoutLessons()
    {
        if (LevelSetupMode == GameItemSetupMode.MasterWithOverrides)
            Levels.LoadMasterWithOverrides(1, NumberOfAutoCreatedLevels, LevelMaster, NumberedLevelReferences);
        else
            Make(Levels, LevelSetupMode, 1, NumberOfAutoCreatedLevels, CoinsToUnlockLevels, LevelUnlockMode);
    }

    private LevelGameItemManager MakeParts(int place, int world)
    {
        var parts = new LevelGameItemManager();
        var first = world * 100 + 1;
        if (LevelSetupMode == GameItemSetupMode.Specified)
            parts.LoadByTeledata(first, world * 100 + DataManager.Instance.GetLevelsCount(world));
        else if (LevelSetupMode == GameItemSetupMode.Specified_2)
            parts.LoadOnedata(first, DataManager.Instance.curralllevel?.Count ?? 0);
        else if (place < WorldLevelNumbers.Count)
            Make(parts, LevelSetupMode, WorldLevelNumbers[place].Min, WorldLevelNumbers[place].Max,
                CoinsToUnlockLevels, LevelUnlockMode, world);
        return parts;
    }

    /// <summary>Makes the packages anew, and that of the child's stage the selected one.</summary>
    private void LoadPlayers()
    {
        playersAreOf = PlayersNow;
        if (PlayerSetupMode == GameItemSetupMode.Specified)
            Players.LoadByTeledata(0, DataManager.Instance.GetPlayersCount() - 1);
        else if (PlayerSetupMode == GameItemSetupMode.Specified_2)
            Players.LoadOnedata(0, 1);
        else
            Make(Players, PlayerSetupMode, 0, PlayerCount - 1, -1, UnlockModeType.Custom);

        var packages = Players.Items.OfType<CustomPlayer>().ToList();
        foreach (var (package, id) in packages.Zip(priceIds))
            package.price_id = id;
        var stage = ToolKit.GetBookId(Global.userInfo.StudyStage);
        var selected = packages.Find(package => package.price_id == stage) ?? Players.Items.FirstOrDefault();
        if (selected != null)
            selected.number = CurrentPackage.Id;
        Players.Selected = selected;
    }

    private void LoadCharacters() =>
        Make(Characters, CharacterSetupMode, 1, NumberOfAutoCreatedCharacters, CoinsToUnlockCharacters, CharacterUnlockMode);

    /// <summary>Items that no server describes.</summary>
    private static void Make<T>(GameItemManager<T, GameItem> items, GameItemSetupMode mode, int first, int last, int coins,
        UnlockModeType unlock, int world = -1) where T : GameItem, new()
    {
        switch (mode)
        {
            case GameItemSetupMode.Automatic:
                items.LoadAutomatic(first, last, coins, unlock == UnlockModeType.Completion, unlock == UnlockModeType.Coins);
                break;
            case GameItemSetupMode.FromResources:
                items.Load(first, last, worldNumber: world);
                break;
            case GameItemSetupMode.Specified:
                KitLog.Error(
                    $"{items.TypeName} 'Specified' setup mode is not currently implemented. Use one of the other modes for now.");
                break;
            case GameItemSetupMode.Test when items is PlayerGameItemManager or WorldGameItemManager:
                items.LoadAutomatic(0, 1, -1, unlockWithCompletion: false, unlockWithCoins: false);
                break;
        }
    }
}
