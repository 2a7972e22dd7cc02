namespace Zuzu;

/// <summary>How many lessons the account may take in a day and in a week.</summary>
public class UserLearnPaceSetting
{
    public int user_id;

    /// <summary>One bit for each grade that the limits apply to; 65535 for all.</summary>
    public int Grade;

    public int WeekMaxLesson;
    public int DayMaxLesson;
    public int play_switch;

    /// <summary>Whether a lesson is open: each stage has its bit, from the first grade on each half of it.</summary>
    public bool IsOpen(string studyStage, int lesson)
    {
        var bit = studyStage switch
        {
            "幼升小" => 0,
            "一年级" => lesson < 46 ? 1 : 2,
            "二年级" => lesson < 47 ? 3 : 4,
            _ => -1,
        };
        return bit >= 0 && (Grade >> bit & 1) == 1;
    }
}
