using Stage;

namespace Zuzu;

// Who is ahead, who has finished, and the end of the run. Row i and marker i belong to racer i.
public sealed partial class Parkour_UIManager
{
    private const int SortEvery = 20;
    private const int SortEveryAtTheEnd = 5;
    private const float MapLength = 650;
    private const float MarkerHeight = 75;

    private readonly List<Parkour_Role> running = [];
    private readonly List<Parkour_Role> finished = [];

    [Child("Canvas_UI/Rank")] private RankList rankList = null!;
    [Child("Canvas_UI/Map")] private LC_HeadIcon[] markers = null!;
    [Child("Canvas_UI/TenToOne")] private EndCountdown endCountdown = null!;

    private int framesBetweenSorts = SortEvery;

    /// <summary>Those who still run, the foremost first.</summary>
    public IReadOnlyList<Parkour_Role> Temp_parkou_R => running;

    /// <summary>Those who have finished, in that order.</summary>
    public IReadOnlyList<Parkour_Role> Temp_parkou_finish => finished;

    /// <summary>The rank of a racer who still runs; 0 for any other.</summary>
    public int GetRoleRank(Parkour_Role role) => running.IndexOf(role) is >= 0 and var place ? finished.Count + place + 1 : 0;

    /// <summary>A racer is at the end line. The first one starts the last seconds, the last one ends the run.</summary>
    public void RoleCompleteGame(Parkour_Role role)
    {
        U.Log("玩家到达终点玩家到达终点");
        running.Remove(role);
        finished.Add(role);
        role.SetRoleRank(finished.Count);
        rankList.SetRank(Racers.IndexOf(role), finished.Count);
        if (finished.Count == Racers.Count)
        {
            endCountdown.Stop();
            GameOver();
        }
        else if (finished.Count == 1)
            TenToOne_fun(GameOver);
        else if (role.IsPlayer)
            endCountdown.Tell(isHome: true);
    }

    /// <summary>Ends the run: a child who has reached the end line has won, in whatever place.</summary>
    public void GameOver()
    {
        if (ParkourGlobalData.nowGameState == GameStateType.Over)
            return;
        U.Log("啊！游戏结束！");
        ParkourGlobalData.nowGameState = GameStateType.Over;
        fastLines.Visible = veryFastLines.Visible = false;
        quitDialog.CloseNow();
        SpecialQuestionBank.Instance1?.Drop();
        music.Stop();
        PlayEffectClip(Player.IsSuccess ? RunnerSound.Victory : RunnerSound.Defeat);
        endPanel.Show(Player.IsSuccess);
        Parkour_SceneManager.Instance.ReportEnd();
    }

    private void TenToOne_fun(Action fun)
    {
        framesBetweenSorts = SortEveryAtTheEnd;
        ChangeBGM(effectClips[RunnerSound.LastSecondsMusic]);
        endCountdown.Play(fun, Player.IsSuccess);
    }

    private void Init_rank()
    {
        running.AddRange(Racers);
        foreach (var (row, role) in Racers.Index())
            rankList.SetName(row, role.Hero.hero_name);
    }

    private void HeadIcon_fun()
    {
        foreach (var (marker, role) in markers.Zip(Racers))
            marker.InitItem(role.LcSite.player_info!);
    }

    private void _rankMapUpdate()
    {
        if (!ParkourGlobalData.IsPlaying || Racers[0].NowDistance == 0)
            return;
        running.Sort(static (one, other) => other.NowDistance.CompareTo(one.NowDistance));
        foreach (var role in running)
            rankList.SetRank(Racers.IndexOf(role), GetRoleRank(role));
    }

    private void MapUpdate()
    {
        for (var i = 0; i < markers.Length; i++)
        {
            var share = Racers[i].NowDistance / ParkourGlobalData.pathSumDistance;
            markers[i].Object.LocalAt = new(MapLength * (share - 0.5f), MarkerHeight);
        }
    }
}
