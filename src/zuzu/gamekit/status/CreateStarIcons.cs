namespace Zuzu;

/// <summary>An icon for each star of the part.</summary>
public class CreateStarIcons : IconRow<EnableBasedUponNumberOfStarsWon>
{
    public bool UseLevelStarCount = true;
    public int Stars;

    protected override void OnFirstFrame() => Fill(
        UseLevelStarCount ? LevelManager.Instance?.Level?.StarTotalCount ?? 0 : Stars,
        static (icon, star) => icon.Star = star);
}
