namespace Zuzu;

/// <summary>A group of banks in a level, and what holds for the questions that are drawn from it.</summary>
public sealed class PK_QuestionInfo
{
    /// <summary>The banks as they are written, and as numbers.</summary>
    public readonly List<string> list_strIDs = [];

    public readonly List<int> list_intIDs = [];
    public int score, level, count, time;
    public float AIAnsTimeMin, AIAnsTimeMax, AICorrectRate;
}
