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
}
