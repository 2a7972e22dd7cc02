namespace Zuzu;

/// <summary>A question of a race, with what it is worth and how the computer's racers do at it.</summary>
public sealed class PK_OneQuestionInfo
{
    public QuestionInfo qinfo = new();
    public int score;
    public int level;

    /// <summary>Seconds for the answer.</summary>
    public int time;

    public float AIAnsTimeMin, AIAnsTimeMax;

    /// <summary>In percent.</summary>
    public float AICorrectRate;
}
