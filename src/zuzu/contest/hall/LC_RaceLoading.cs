using Stage;

namespace Zuzu;

/// <summary>The loading screen of the contest and of the season, for four players or ten.</summary>
public sealed class LC_RaceLoading : LoadingScreen<LC_RaceLoading>
{
    public const string raceSecenName = PKA_GameMgr.SceneName;

    private const int FewSeats = 4;

    [Child("item_4")] private SceneObject item_4 = null!;
    [Child("item_10")] private SceneObject item_10 = null!;
    [Child("Title/Text")] private Label t_title = null!;

    /// <summary>Only the season has a training on the park's own track.</summary>
    private static bool IsFreeTraining =>
        LC_HttpMgr.Instance.isSpecialFreeFrain && PKA_GlobalData.Current_GameType == PK_GameType.Robo;

    /// <summary>Leads the players of <see cref="LC_PersistentData.Sites"/> into the race.</summary>
    /// <param name="Length">How many they are.</param>
    public void Load(int Length, string title)
    {
        t_title.Text = title;
        (item_4.Visible, item_10.Visible) = (Length <= FewSeats, Length > FewSeats);
        loadItems = (item_4.Visible ? item_4 : item_10).All<LC_LoadItem>();
        foreach (var tile in loadItems)
            tile.isDivazav = true;
        if (LC_GameHall.Inst is not { TEST: true })
            Begin(IsFreeTraining ? Parkour_DataManager.Instance.gameScene : raceSecenName);
    }

    public override void DestroyUI()
    {
        base.DestroyUI();
        DestroyUI2Type<LC_RaceRoom>();
        DestroyUI2Type<LC_RaceCardShareUI>();
    }
}
