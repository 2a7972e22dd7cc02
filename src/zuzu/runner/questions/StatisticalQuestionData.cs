namespace Zuzu;

/// <summary>How the child did with the questions of one bank.</summary>
public class StatisticalQuestionData(int questionID, int rightCount, int errorCount)
{
    public int questionID = questionID;
    public int rightCount = rightCount;
    public int errorCount = errorCount;
}
