namespace Zuzu;

/// <content>Wrong answers, and the points that they cost.</content>
public partial class LevelManager
{
    /// <summary>A question costs no more points after so many wrong answers.</summary>
    private const int Enough = 9;

    private readonly Dictionary<string, int> wrongAnswers = [];

    /// <summary>Points that the settlement takes off.</summary>
    public int LostPoint { get; set; }

    /// <summary>Writes down a wrong answer.</summary>
    /// <param name="testName">The task, and what kind of mistake it was.</param>
    /// <param name="value">What the child answered, or nothing.</param>
    public void GetWrong(string testName, string value)
    {
        U.Log($"{testName}_{value}");
        if (Level == null)
            return;
        if (value == "")
            ToolKit.UM_Event(LevelNumber, testName);
        else
            ToolKit.UM_Event(LevelNumber, new Dictionary<string, string> { [testName] = value });
        DataManager.Instance.SaveAnswersError(LevelNumber, testName, value, AnswersType.error);
    }

    /// <summary>Counts a wrong answer of a question: the first costs a point, the next ones fewer and fewer.</summary>
    public void AddWrongAnswer(string testName)
    {
        var count = wrongAnswers.GetValueOrDefault(testName);
        if (count >= Enough)
            return;
        wrongAnswers[testName] = ++count;
        if (count is 1 or 3 or 5 || count == 7 && Level?.LostPoint7 == 1 || count == 9 && Level?.LostPoint9 == 1)
            LostPoint++;
    }
}
