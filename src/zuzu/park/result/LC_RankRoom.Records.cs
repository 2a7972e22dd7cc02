using Stage;
using Table = System.Collections.Generic.Dictionary<string, object>;

namespace Zuzu;

/// <content>What a run does to energy, best time, rank, steps and tasks.</content>
public sealed partial class LC_RankRoom
{
    private const int EnergyForBest = 10, EnergyForWin = 5;

    /// <summary>What the race enters for a training run.</summary>
    private const int TrainingResult = 100;

    [Child("panel1/t_best")] private Label txt_best = null!;
    [Child("panel1/t_energy")] private Label txt_energy = null!;
    [Child("panel1/energyEffect")] private SceneObject trans_energyEffect = null!;

    public SetLevelType setLevelType { get; private set; }

    /// <summary>Pays for a win: most for the first in a room, more for a best time.</summary>
    public void CheckEnergy(bool isWin, float time)
    {
        var best = Park.GetBest();
        var energy = !isWin ? 0 : best == 0 ? Ranks.RowOf(Child.level).win : time < best ? EnergyForBest : EnergyForWin;
        txt_energy.Text = $"+{energy}";
        Client.PostAddEnergy(energy, AddEnergy);
    }

    /// <summary>The school has paid: the energy flies to its counter, if the podium is still there.</summary>
    public void AddEnergy()
    {
        DataManager.Instance.GetZuzuLevelData(static () => Nimbo_Messager.Instance.TriggerMessage(new Msg_UpateEnergyItem()));
        if (!Removed && panel1.Showing)
            LC_TopAmountBar.Instance.AddEnergyEffect(trans_energyEffect.ScreenAt, isBomb: false, null);
    }

    /// <summary>Keeps the time of a win, in whole seconds, if it is the best of the room; tells whether it is.</summary>
    public bool CheckBest(float time)
    {
        var isBest = Park.GetBest() == 0 || time < Park.GetBest();
        if (isBest)
            Park.SetBest((int)time);
        ShowBest(isBest ? (int)time : Park.GetBest());
        return isBest;
    }

    /// <summary>Counts the star, and notes what that has done to the rank.</summary>
    public void CheckLexvel(bool isWin)
    {
        var (level, bigLevel, stars) = (Rank.Level, Rank.BigLevel, Rank.starCount);
        Nimbo_Messager.Instance.TriggerMessage(new Msg_CountStar(isWin ? Count_Type.Add : Count_Type.Minus));
        setLevelType = (Rank.Level - level) switch
        {
            > 0 => Rank.BigLevel > bigLevel ? SetLevelType.AddBigLevel : SetLevelType.AddLevel,
            < 0 => Rank.BigLevel < bigLevel ? SetLevelType.MinusBigLevel : SetLevelType.MinusLevel,
            _ when isWin => SetLevelType.AddStar,
            _ => Rank.starCount < stars ? SetLevelType.MinusStar : SetLevelType.Default,
        };
        (Child.level, Child.starCount) = (Rank.Level, Rank.starCount);
    }

    private void Settle(bool isWin, float time)
    {
        Park.ContinuityWin = isWin ? Park.ContinuityWin + 1 : 0;
        CheckEnergy(isWin, time);
        if (isWin)
            CheckBest(time);
        else
            ShowBest(Park.GetBest());
        CheckLexvel(isWin);
        Park.RoomProgressMgr?.SetProgressUnlock(isWin);
    }

    private void ShowBest(float seconds) => txt_best.Text = seconds > 0 ? $"{seconds}秒" : "还没有";

    private static void Report(bool isWin, float time, List<int[]>? questionDatas)
    {
        Client.UploadBestResult(time, isWin, questionDatas);
        if (Park.isFreeFrain || Client.isSpecialFreeFrain)
        {
            Client.PostDivazavRaceResult(TrainingTable(time), static _ => LC_RaceRankDataMgr.Get.Forget(), showTip: true);
            return;
        }
        Nimbo_Messager.Instance.TriggerMessage(new Msg_GetRankData());
        if (isWin)
        {
            LC_TaskDataMgr.Get.Count(LC_TaskType.Win, 1);
            var key = $"R{Park.RoomLevel}_Q{Park.RoomProgressMgr?.GetCurrentProgress() ?? 0}";
            PreferencesFactory.SetString(key, WinningTimes.With(PreferencesFactory.GetString(key), time));
        }
        LC_TaskDataMgr.Get.Report();
    }

    private static Table TrainingTable(float time)
    {
        var race = LC_RaceDataMgr.Instance;
        var matchType = race.MatchType[RacePhase.Free];
        var table = new Table
        {
            ["is_win"] = 0,
            ["result"] = TrainingResult,
            ["time_used"] = time,
            ["question_type"] = race.GetQuestionType(matchType),
            ["match_type"] = matchType,
            ["game_stage"] = race.race_Stage,
        };
        for (var round = 1; round <= 3; round++)
            (table[$"time_used_{round}"], table[$"wrong_count_{round}"]) = (0, 0);
        return table;
    }
}
