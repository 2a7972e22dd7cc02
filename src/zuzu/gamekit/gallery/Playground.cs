using Stage;

namespace Zuzu;

/// <summary>
/// Gives a page a game of its own, with its own items and its own store; the child's wait until the page is left.
/// It stands first in its scene.
/// </summary>
public sealed class Playground : Component
{
    /// <summary>The template that carries the managers.</summary>
    [Stored(Required = true)]
    public string? Game { get; set; }

    private GameManager? childsGame;
    private int[] childsChapter = [];
    private SceneObject? own;

    /// <summary>The numbers of the lessons of the selected chapter; kept, because the catalogue may go before the page.</summary>
    private List<int> chapter = [];

    protected override void OnCreated()
    {
        childsGame = GameManager.Exchange(null);
        childsGame?.Object.Visible = false;
        PreferencesFactory.StandIn = new PreferencesHandler(new DataHandle(nameof(Playground)));
        own = Library.Template(Game!).Copy();

        // the first player is 0 whatever the child's course is, and all lessons have the same parts: a page can choose among both
        var game = GameManager.Instance!;
        game.Player!.number = 0;
        game.InitWorldAndLevel();
        foreach (var lesson in game.Worlds)
            lesson.Levels = game.Levels;
        chapter = HomeCourseDataManger.Instance.SeleScetionWorldIds;
        childsChapter = [.. chapter];
        SetChapter(game.Worlds.Items.Select(static lesson => lesson.number));
    }

    protected override void OnQuit() => KeepCoins();

    protected override void OnRemoved()
    {
        KeepCoins();
        own?.RemoveNow();
        PreferencesFactory.StandIn = null;
        SetChapter(childsChapter);
        GameManager.Exchange(childsGame);
        childsGame?.Object.Visible = true;
    }

    private void SetChapter(IEnumerable<int> lessons)
    {
        chapter.Clear();
        chapter.AddRange(lessons);
    }

    /// <summary>What was gathered on one page can be spent on the next.</summary>
    private static void KeepCoins()
    {
        GameManager.Instance?.Player?.GetCounter("Coins")?.UpdatePreferences();
        PreferencesFactory.Save();
    }
}
