namespace Zuzu;

/// <summary>What happens when the child finishes a part, and which part comes then.</summary>
public static class GameHelper
{
    private static WorldGameItemManager Worlds => GameManager.Instance!.Worlds;
    private static LevelGameItemManager Levels => GameManager.Instance!.Levels;

    public static bool IsUsingWorlds() => Worlds.Items.Length > 0;

    public static bool IsCurrentLevelLastInWorld() =>
        IsUsingWorlds() && Levels.Selected is CustomLevel { belongToScollViewIndex: BelongToScollView.Summary };

    public static bool IsCurrentLevelLastInGame() => Levels.GetNextItem() == null && Worlds.GetNextItem() == null;

    public static bool IsNextWorldUnlocked() => Worlds.GetNextItem() is { IsUnlocked: true };

    /// <summary>Finishes the lesson with its last page; any other part opens the next one, which the lesson goes on with.</summary>
    /// <param name="toMonster">The child leaves for a challenge: the lesson is not over yet.</param>
    public static void ProcessCurrentLevelComplete(bool toMonster)
    {
        if (IsCurrentLevelLastInWorld() && !toMonster)
        {
            Worlds.Selected!.Completed = true;
            Unlock(Worlds.GetNextItem());
        }
        else if (Levels.GetNextItem() is { } next)
        {
            Unlock(next);
            if (Worlds.Selected is { } world)
            {
                world.ContinueLevel = next.number;
                world.UpdatePreferences();
            }
        }
        PreferencesFactory.Save();
    }

    /// <summary>Opens the part that a lesson goes on with: the next one after the last that was finished.</summary>
    /// <remarks>
    /// Challenges are chosen by the child itself; instead of one, and of a part that was solved but not left by its own
    /// button, the first ordinary part that is due comes.
    /// </remarks>
    public static void Continue(World world)
    {
        if (world.Levels?.GetItem(world.ContinueLevel) is CustomLevel { ismonster: false } next && (next.IsDue || next.scoretarget < 1))
            OpenPart(next, withTitle: false);
        else if (world.FirstDue(static part => !part.ismonster) is { } due)
            OpenPart(due);
    }

    /// <summary>Goes to the first scene of a part of the selected lesson.</summary>
    /// <param name="part">The part.</param>
    /// <param name="withTitle">The title of the lesson is shown and spoken on the way.</param>
    public static void OpenPart(CustomLevel part, bool withTitle = true)
    {
        Levels.Selected = part;
        part.Watched = true;
        if (!part.IsUnlocked) // the part before it was solved, but not left by its own button
            Unlock(part);
        PreferencesFactory.Save();
        if (withTitle)
            Global.needWorldNameBroadcast = true;
        GameManager.LoadSceneWithTransitions(part.firstscenename);
    }

    private static void Unlock(GameItem? item)
    {
        if (item == null)
            return;
        item.IsUnlocked = true;
        item.UpdatePreferences();
    }
}
