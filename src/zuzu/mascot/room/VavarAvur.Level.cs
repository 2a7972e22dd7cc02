using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>The level that the mascot has drunk its way to.</content>
public sealed partial class VavarAvur
{
    /// <summary>After each of these much energy the crowns begin again.</summary>
    public const int CycleLength = 10000;

    /// <summary>From here on the mascot keeps the best crown.</summary>
    public const int TopScore = 3 * CycleLength;

    /// <summary>Where each level begins from the second cycle on; the first entry is the diamond of the cycle before.</summary>
    public readonly int[] levelScore_step2 = [10000, 10500, 11500, 13500, 16500, 20000];

    [Child("Objs/zuzu/levelUpEffect")] private SceneObject levelUpEffect = null!;

    private ZuzuLevel zuzuLevel;

    /// <summary>Where each level of the first cycle begins.</summary>
    public int[] levelScore { get; private set; } = [0, 500, 1500, 3500, 6500, 10000];

    public ZuzuLevel ZuzuLevel => zuzuLevel = FindLevel();

    /// <summary>The mascot's score as whole later cycles and the rest, with the thresholds that hold for that rest.</summary>
    public (int Base, int Score, int[] Thresholds) Cycle
    {
        get
        {
            var score = Global.zuzuScore;
            var passed = score > 2 * CycleLength ? (score / CycleLength - 1) * CycleLength : 0;
            return (passed, score - passed, score - passed >= CycleLength ? levelScore_step2 : levelScore);
        }
    }

    /// <summary>The score at which the present level began.</summary>
    public int ReachedScore =>
        Cycle.Base + Cycle.Thresholds[(int)ZuzuLevel] - (ZuzuLevel == ZuzuLevel.钻石 ? CycleLength : 0);

    /// <summary>The spoken name of a level.</summary>
    public static Clip? ReadLevel(ZuzuLevel level) => level == ZuzuLevel.空 ? null : LoadLevelAudio(level.ToString());

    public static Clip? LoadLevelAudio(string audioname) => LoadAudio("level/" + audioname);

    public void ShowCrown()
    {
        if (ZuzuLevel != ZuzuLevel.空)
            crown.ShowOnly((int)ZuzuLevel - 1);
    }

    /// <summary>Takes the school's thresholds, if they are six rising numbers.</summary>
    public void InitLevelScore()
    {
        if (DataManager.Instance.levelScroe is { Length: 6 } told
            && told.Zip(told[1..]).All(static pair => pair.First < pair.Second))
            levelScore = told;
    }

    /// <summary>Shows the new crown, and celebrates it as soon as the room is free.</summary>
    public void LevelUp(Action? fun)
    {
        ShowCrown();
        Engine.Start(WhenFree(), this);

        IEnumerator<Wait> WhenFree()
        {
            yield return Wait.Until(() => canClick);
            EndShow();
            Perform(Celebrate(fun));
        }
    }

    private ZuzuLevel FindLevel()
    {
        if (Global.zuzuScore >= TopScore)
            return ZuzuLevel.钻石;
        var score = Cycle.Score;
        if (score < levelScore[^1])
            return (ZuzuLevel)Passed(levelScore);
        if (score < CycleLength)
            return zuzuLevel;
        return Passed(levelScore_step2) is > 0 and var level ? (ZuzuLevel)level : ZuzuLevel.钻石;

        int Passed(int[] thresholds) => thresholds[1..^1].Count(threshold => threshold <= score);
    }

    private IEnumerator<Wait> Celebrate(Action? fun)
    {
        var amount = ReachedScore.ToString(CultureInfo.InvariantCulture);
        yield return Say("已经满xx能量啦！ZuzuZuzu升级！");
        Loop("talk2");
        yield return Wait.For(Engine.Start(DataManager.Instance.readNumber(amount, null), this));
        Replay(levelUpEffect);
        yield return Say("Zuzu可升级");
        fun?.Invoke();
    }
}
