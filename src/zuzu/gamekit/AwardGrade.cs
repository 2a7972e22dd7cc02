namespace Zuzu;

/// <summary>What the award makes of the share of the energy that was earned.</summary>
/// <remarks>The share is widened before it is compared: one that is 0.95 in single precision stays below that step.</remarks>
public readonly record struct AwardGrade(float Share, bool IsChallenge)
{
    private static readonly double[] StudySteps = [0.6, 0.8, 0.95], ChallengeSteps = [0.7, 0.9];
    private static readonly double[] HalfStarSteps = [0.35, 0.5, 0.67, 0.85];
    private static readonly string[] Words = ["继续努力", "良好", "优秀", "非常优秀"];

    /// <summary>From 1 on.</summary>
    public int Level => 1 + Reached(Steps);

    /// <summary>A challenge has no word for its level.</summary>
    public string Word => IsChallenge ? "" : Words[Level - 1];

    /// <summary>The first star is always won.</summary>
    public int HalfStars => 2 + Reached(HalfStarSteps);

    /// <summary>How far each colour of the bar goes, up to that of the level.</summary>
    public float[] Segments => [.. Steps.Take(Level - 1).Select(static step => (float)step), Share];

    /// <summary>The mascot's friends come to cheer.</summary>
    public bool DrawsFriends => Share >= (IsChallenge ? 0.9f : 0.85f);

    private double[] Steps => IsChallenge ? ChallengeSteps : StudySteps;

    private int Reached(double[] steps)
    {
        double share = Share;
        return steps.Count(step => share >= step);
    }
}
