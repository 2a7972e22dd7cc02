/*
 * Supplies the counter lists from which items of each kind are set up. The one shared
 * configuration is loaded when Instance is first read and kept in a static field.
 * GetCounterConfiguration then picks a list by kind; the default list is not among those it
 * returns.
 */
namespace Zuzu;

/// <summary>Which counters each kind of game item has. A stored "GameConfiguration" replaces the lists that stand here.</summary>
public class GameConfiguration
{
    private static GameConfiguration? instance;

    public List<CounterConfiguration> DefaultGameItemCounterConfiguration = [new() { Name = "Coins" }, new() { Name = "Score" }];
    public List<CounterConfiguration> CharacterCounterConfiguration = [new() { Name = "Coins" }, new() { Name = "Score" }];

    /// <summary>
    /// Progress runs from 0 to 1, so its normalised amount equals the amount itself: 0.25 gives 25
    /// percent.
    /// </summary>
    public List<CounterConfiguration> LevelCounterConfiguration =
    [
        new() { Name = "Coins" },
        new() { Name = "Score" },
        new() { Name = "Progress", CounterType = CounterTypeEnum.Float, FloatMaximum = 1 },
    ];

    /// <summary>
    /// Save is set here because a CounterConfiguration otherwise stores only the best, and the
    /// amount would start from its default after a restart.
    /// </summary>
    public List<CounterConfiguration> PlayerCounterConfiguration =
    [
        new() { Name = "Coins", Save = SaveType.Always },
        new() { Name = "Score", Save = SaveType.Always },
        new() { Name = "Lives", Save = SaveType.Always, IntDefault = 3 },
        new() { Name = "Health", Save = SaveType.Always, CounterType = CounterTypeEnum.Float, FloatMaximum = 1, FloatDefault = 1 },
    ];

    public List<CounterConfiguration> WorldCounterConfiguration = [new() { Name = "Coins" }, new() { Name = "Score" }];

    public enum GameItemType
    {
        Character = 0,
        Level = 1,
        Player = 2,
        World = 3,
    }

    public static GameConfiguration Instance => instance ??= GameManager.LoadResource<GameConfiguration>("GameConfiguration") ?? new();

    /// <summary>
    /// When nothing can be loaded the present configuration stays; if there was none yet, the next
    /// read of Instance tries again.
    /// </summary>
    public static void ReloadSingletonGameConfiguration() =>
        instance = GameManager.LoadResource<GameConfiguration>("GameConfiguration") ?? instance;

    /// <summary>
    /// Hands out the list itself, so a change to it alters the shared configuration; a value
    /// outside the enum gives null.
    /// </summary>
    public List<CounterConfiguration>? GetCounterConfiguration(GameItemType gameItemType) => gameItemType switch
    {
        GameItemType.Character => CharacterCounterConfiguration,
        GameItemType.Level => LevelCounterConfiguration,
        GameItemType.Player => PlayerCounterConfiguration,
        GameItemType.World => WorldCounterConfiguration,
        _ => null,
    };
}
