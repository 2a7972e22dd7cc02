namespace Zuzu;

/// <summary>The loading screen of the park's own runs.</summary>
public sealed class LC_Loading : LoadingScreen<LC_Loading>
{
    private const int ShortestMadeUpRun = 60, LongestMadeUpRun = 69;

    /// <summary>Leads the players of <see cref="LC_PersistentData.Sites"/> into the run.</summary>
    public void Load()
    {
        LC_HttpMgr.Instance.UploadProgress();
        if (LC_GameHall.Inst is { TEST: true })
        {
            testRank();
            return;
        }
        InitComponent();
        Begin(Parkour_DataManager.Instance.gameScene);
    }

    public void InitComponent() => loadItems = Find("loadItems")!.All<LC_LoadItem>();

    /// <summary>Skips the run: the players come to the podium in the order of their seats.</summary>
    public void testRank()
    {
        DestroyUI();
        var hall = LC_GameHall.Instance;
        var finishers = LC_PersistentData.Instance.Sites!.Select(static (player, seat) => new LC_RankSiteInfo
        {
            playerInfo = player,
            rank = seat,
            time = ToolKit.Random(ShortestMadeUpRun, LongestMadeUpRun + 1),
            isWin = seat == 0 || ToolKit.Random(0, 2) == 0,
        });
        LC_RankRoom.simpleShow(hall.Object);
        LC_RankRoom.Instance.InitRoom([.. finishers], hall.isWin, null);
        LC_Room.simpleHide();
        hide();
    }
}
