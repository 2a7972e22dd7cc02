namespace Zuzu;

/// <summary>A part as the app's server describes it.</summary>
public class CustomLevel : Level
{
    /// <summary>The scene that the part begins in, and the one after it.</summary>
    public string firstscenename = "";
    public string nextscenename = "";

    /// <summary>Where it goes on when the part was opened from the monster house.</summary>
    public string NextSceneNameOverMonsterHouse = "";

    public string levelname = "";

    /// <summary>The part was opened at least once; that stays so.</summary>
    public bool Watched { get => GetSettingBool("Watched"); set => SetSetting("Watched", value); }

    public BelongToScollView belongToScollViewIndex => (BelongToScollView)leveltype;

    /// <summary>Watched, or solved where there is something to solve.</summary>
    internal bool IsDone => scoretarget < 1 ? Watched : HighScore != 0;

    /// <summary>Never opened, or opened and not solved.</summary>
    internal bool IsDue => !Watched || (HighScore == 0 && scoretarget >= 1);
}
