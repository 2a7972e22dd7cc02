namespace Zuzu;

/// <summary>A whole race: three levels, each told as in <see cref="PK_QuestionAttribute"/>, and the sky.</summary>
public class PK_QuestionAttributeNew : ConfigBase
{
    public int ID { get; set; }

    /// <summary>A note for the authors.</summary>
    public string DescriptionInfo { get; set; } = "";

    /// <summary>1 for a match, which has a fourth level for the sky path; else a training game.</summary>
    public int IsHaveMysteriousSpace { get; set; }

    /// <summary>1 for a match on the track of the final.</summary>
    public int IsFinalMap { get; set; }

    /// <summary>The points of a right answer; empty for the number of its level.</summary>
    public string QScore { get; set; } = "";

    public int AI_CorrectRate { get; set; }

    public string QIDs_1 { get; set; } = "";
    public string QCount_1 { get; set; } = "";
    public string QTime_1 { get; set; } = "";
    public string AIAnsTime_1 { get; set; } = "";

    public string QIDs_2 { get; set; } = "";
    public string QCount_2 { get; set; } = "";
    public string QTime_2 { get; set; } = "";
    public string AIAnsTime_2 { get; set; } = "";

    public string QIDs_3 { get; set; } = "";
    public string QCount_3 { get; set; } = "";
    public string QTime_3 { get; set; } = "";
    public string AIAnsTime_3 { get; set; } = "";

    /// <summary>The banks that only the sky path asks.</summary>
    public string QIDs_4 { get; set; } = "";
}
