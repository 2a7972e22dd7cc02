namespace Zuzu;

/// <summary>After its movie the part is completed; the next one begins, or a child who knows the lesson chooses.</summary>
public sealed class NextMovie : MovieEnding
{
    private const string PartsPage = "MainParts";

    /// <summary>The scene of the next part.</summary>
    public string n = "";

    protected override void Leave()
    {
        if (GameManager.Instance is not { Levels.Selected: not null } game)
        {
            WayOn.To(n);
            return;
        }
        var next = game.Levels.GetNextItem();
        var scene = next != null && game.Worlds.GetNextItem() is { IsUnlocked: false } ? n : PartsPage;
        WayOn.Complete();
        if (next != null)
            game.Levels.Selected = next;
        (next as CustomLevel)?.Watched = true;
        PreferencesFactory.Save();
        WayOn.To(scene);
    }
}
