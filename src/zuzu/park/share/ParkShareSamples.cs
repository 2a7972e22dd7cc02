using Stage;

namespace Zuzu;

/// <summary>Lets the gallery open what the park and the race share, with made-up players.</summary>
public sealed class ParkShareSamples : Component
{
    [Child("Preview")] private LivePicture preview = null!;

    public List<string> names = [];

    /// <param name="line">What a web page would send.</param>
    public void Result(string line) => Poster().ShareRaceResults(names[0], "3", Http.Page("/activity/classfeature"), line);

    public void Invitation() => Poster().ShareRace(names[0], "", Http.Page("/activity/classfeature"));

    public void Friends(int count)
    {
        var park = LC_PersistentData.Instance;
        if (park.CattleTaskDateMgr == null)
            park.InitCattleTaskDate(isOpenTask: true, 0, 0, 0, 0);
        park.CattleTaskDateMgr!.InviteUserList = [.. names.Take(count)];
        LC_InvieTaskPanel.Instance.Open();
    }

    public void Podium() => LC_Share.Instance.ShowRank(0, [.. names.Take(4).Select(static (name, place) => new LC_RankSiteInfo
    {
        playerInfo = new() { id = name, name = name, character = place, headIcon = $"{place}", sex = (Sex_Type)(place % 2) },
        rank = place,
        time = 58 + 7 * place,
        isWin = place == 0,
    })]);

    public void Rank() => LC_Share.Instance.ShowLevel();

    private RaceShareUI Poster()
    {
        RaceShareUI.Instance.Get<OffScreen>()!.ShowIn(preview, 540, 960);
        return RaceShareUI.Instance;
    }
}
