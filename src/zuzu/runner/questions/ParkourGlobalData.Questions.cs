namespace Zuzu;

/// <content>The questions of the run and the banks that they come from.</content>
public static partial class ParkourGlobalData
{
    public const int AllQuestionCount = 30;

    /// <summary>The run's questions, in the order in which every racer meets them.</summary>
    public static readonly List<QuestionInfo> list_questions = [];

    /// <summary>The run's banks; weight i belongs to bank i, and there may be fewer weights.</summary>
    public static readonly List<int> list_questionIDs = [], list_questionWeights = [];

    /// <summary>The same for the banks that still have unused questions.</summary>
    public static readonly List<int> list_unUseQuestionIDs = [], list_unUseQuestionWeights = [];

    /// <summary>All questions by bank, and those that have not been drawn; both hold the same records.</summary>
    public static readonly Dictionary<int, List<QuestionInfo>> dics_QuestionBank = [], dics_unUseQuestionBank = [];

    /// <summary>The child's answers by bank, in the order in which the run meets the banks.</summary>
    public static readonly OrderedDictionary<int, StatisticalQuestionData> dics_StatisticalQuestionData = [];

    /// <summary>The step has no banks of its own, so the last row of the table serves.</summary>
    public static bool isEndLv;

    internal static void ForgetQuestions()
    {
        list_questions.Clear();
        list_questionIDs.Clear();
        list_questionWeights.Clear();
        list_unUseQuestionIDs.Clear();
        list_unUseQuestionWeights.Clear();
        dics_QuestionBank.Clear();
        dics_unUseQuestionBank.Clear();
        dics_StatisticalQuestionData.Clear();
        isEndLv = false;
    }
}
