using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>How quick a rival is, and how fond of casting.</summary>
public sealed class AI_Info(ParkourAIConfig row)
{
    private const float SecondsWithoutAnswering = 5;
    private const float PacersShare = 0.95f;

    public string level { get; } = row.Level;

    /// <summary>The least and the most seconds for an answer.</summary>
    public float[] ansTimeRange { get; } = Numbers(row.ansTimeRange, '_');

    /// <summary>The chance, in percent, that it tries a skill after an answer.</summary>
    public int skillProbability { get; } = row.SkillProbability;

    /// <summary>The least and the most seconds for a panel.</summary>
    public float[] sQAnsTimeRange { get; } = Numbers(row.SQ_AnsTimeRange, '_');

    public float DrawPanelTime() => ToolKit.Random(sQAnsTimeRange[0], sQAnsTimeRange[1]);

    /// <summary>Seconds for an answer: a little more than the child took in the runs given; without any, by the table.</summary>
    /// <param name="wonRuns">The seconds of whole runs, with commas between them.</param>
    /// <param name="isPacer">Half of its answers come about as fast as the child's.</param>
    public float DrawAnswerTime(string wonRuns, bool isPacer)
    {
        var runs = Numbers(wonRuns, ',');
        var answering = runs.Sum(static seconds => seconds - SecondsWithoutAnswering);
        if (answering <= 0)
            return ToolKit.Random(ansTimeRange[0], ansTimeRange[1]);
        var mean = answering / runs.Length / ParkourGlobalData.AllQuestionCount;
        return isPacer && Engine.Luck.NextSingle() <= 0.5f
            ? PacersShare * mean + ToolKit.Random(0, ToolKit.Random(0.1f, 0.3f))
            : mean + ToolKit.Random(0, ToolKit.Random(0.5f, 2.5f));
    }

    private static float[] Numbers(string text, char between) =>
        [.. text.Split(between, StringSplitOptions.RemoveEmptyEntries)
            .Select(static part => float.Parse(part, CultureInfo.InvariantCulture))];
}
