namespace Zuzu;

/// <content>How many lessons the child may take, and how many it took.</content>
public partial class DataManager
{
    private const string Counter = "user_learndata";
    private const int AllGrades = 0xFFFF;

    /// <summary>The limits; none before they are known.</summary>
    public UserLearnPaceSetting? LearnPaceData;

    public LearnData? User_LearnData;

    /// <summary>The account has limits of its own.</summary>
    public bool IsSetLearnPace { get; private set; }

    /// <summary>Sets the limits. Where the server sets none for the account, those for the child's grade hold.</summary>
    public void SaveLearnPaceData(UserLearnPaceSetting? data)
    {
        LearnPaceData = data ?? new();
        IsSetLearnPace = LearnPaceData.WeekMaxLesson != 0;
        if (LearnPaceData.WeekMaxLesson != 0 || JsonData.Parse(GetWordByKey("lesson_pace")) is not { } limits)
            return;
        LearnPaceData.DayMaxLesson = ForGrade(limits.Get("day_max_lesson"));
        LearnPaceData.WeekMaxLesson = ForGrade(limits.Get("week_max_lesson"));
        LearnPaceData.Grade = AllGrades;
    }

    /// <summary>Counts lessons, and sends the counter to the server.</summary>
    /// <param name="student_learn">0 only looks whether a new day or week has begun.</param>
    /// <param name="type">0: one more lesson was taken. 1: so many were taken this week, at least.</param>
    public void SaveUserLearnData(int student_learn, int type)
    {
        if (LearnPaceData == null)
            SaveLearnPaceData(null);
        var today = Clock.Now.DateTime;
        var weekday = ((int)today.DayOfWeek + 6) % 7 + 1;
        var monday = today.Date.AddDays(1 - weekday);

        var counter = LearnData.Read(PreferencesFactory.GetString(Counter));
        if (counter == null)
            counter = new LearnData { time = monday, WeekCount = Math.Max(student_learn, 0), DayCount = Math.Max(student_learn, 0) };
        else
            counter.Count(student_learn, type, monday, weekday);
        counter.weekday = weekday;

        PreferencesFactory.SetString(Counter, counter.Write());
        PreferencesFactory.Save();
        PreferencesFactory.UploadData(null, 0);
        User_LearnData = counter;
    }

    /// <summary>The counter of today, and of the child that is logged in now.</summary>
    public LearnData GetUser_LearnData()
    {
        if (User_LearnData is not { } held || held.Day != Clock.Now.DateTime.Date || held.Write() != PreferencesFactory.GetString(Counter))
            SaveUserLearnData(0, 0);
        return User_LearnData!;
    }

    /// <summary>The limit whose grades include the child's; the first one if none does.</summary>
    private static int ForGrade(JsonData? limits)
    {
        var grade = Global.userInfo.TrueStudyStage;
        var limit = limits?.Items.FirstOrDefault(limit => limit.Text("default").Contains(grade)) ?? limits?.Items.FirstOrDefault();
        return limit?.Int("val") ?? 0;
    }
}
