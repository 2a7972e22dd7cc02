namespace Zuzu;

/// <summary>The computer players of a grade's quiz.</summary>
public class OX_GradeSceneInfo : ConfigBase
{
    public int GradeID { get; set; }

    /// <summary>Their kinds: "1_2_3".</summary>
    public string AIID { get; set; } = "";

    /// <summary>How many run of each.</summary>
    public string AICount { get; set; } = "";

    /// <summary>The kind of each player; a pair that cannot be read brings none.</summary>
    public IEnumerable<int> Kinds() => OX_QuestionAttribute.Items(AIID).Zip(OX_QuestionAttribute.Items(AICount))
        .SelectMany(static pair => int.TryParse(pair.First, out var kind) && int.TryParse(pair.Second, out var count)
            ? Enumerable.Repeat(kind, Math.Max(0, count))
            : []);
}
