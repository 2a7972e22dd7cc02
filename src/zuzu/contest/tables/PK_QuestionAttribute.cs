namespace Zuzu;

/// <summary>One level of a contest's race: which questions it asks, and how well the computer's racers answer them.</summary>
public class PK_QuestionAttribute : ConfigBase
{
    public int ID { get; set; }

    /// <summary>1 for a row of the training.</summary>
    public int IsTraining { get; set; }

    public int QGrade { get; set; }

    /// <summary>The points of a right answer.</summary>
    public int QScore { get; set; }

    public int QLevel { get; set; }
    public string QIds { get; set; } = "";

    /// <summary>How many questions are asked, of each group of <see cref="QIds"/>.</summary>
    public string QCount { get; set; } = "";

    /// <summary>Seconds for a question.</summary>
    public string QTime { get; set; } = "";

    /// <summary>The least and the most seconds that a computer's racer takes, with "_" between them.</summary>
    public string AIAnsTime { get; set; } = "";

    /// <summary>In percent.</summary>
    public int AI_CorrectRate { get; set; }
}
