using Tests.Zuzu.GameKit;
using Zuzu;

namespace Tests.Zuzu.Account;

public class LearnPaceTest : KitTest
{
    private static DataManager Hub => DataManager.Instance;

    [Theory]
    [InlineData("0 0 2", 3, 1)]
    [InlineData("0 6 6", 3, 2)]
    [InlineData("5 6 7", 1, 1)]
    [InlineData("0 0 7", 1, 1)]
    [InlineData("", 0, 0)]
    public void Lessons_are_counted_by_day_and_by_week(string days, int week, int day)
    {
        var monday = Now.AddDays(DayOfWeek.Monday - Now.DayOfWeek);
        foreach (var lesson in days.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Now = monday.AddDays(int.Parse(lesson));
            Hub.SaveUserLearnData(1, 0);
        }

        Start();

        var counted = Hub.GetUser_LearnData();
        Assert.Equal((week, day), (counted.WeekCount, counted.DayCount));
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(1, 1, 0)]
    [InlineData(7, 0, 0)]
    public void An_app_that_is_left_open_sees_the_new_day(int daysLater, int week, int day)
    {
        Hub.SaveUserLearnData(1, 0);
        Now = Now.AddDays(daysLater);

        var counted = Hub.GetUser_LearnData();
        Assert.Equal((week, day), (counted.WeekCount, counted.DayCount));
    }

    [Fact]
    public void The_next_child_has_a_counter_of_its_own()
    {
        Hub.SaveUserLearnData(1, 0);
        Global.userInfo.UID = "8";
        Assert.Equal(0, Hub.GetUser_LearnData().WeekCount);
    }

    [Fact]
    public void The_server_may_know_of_more_lessons_than_this_device()
    {
        Hub.SaveUserLearnData(1, 0);
        Hub.SaveUserLearnData(5, 1);
        Hub.SaveUserLearnData(3, 1);
        Assert.Equal((5, 1), (Hub.User_LearnData!.WeekCount, Hub.User_LearnData.DayCount));
    }

    [Theory]
    [InlineData("一年级", 4, 2)]
    [InlineData("二年级", 6, 3)]
    [InlineData("中班", 4, 2)]
    public void Without_limits_for_the_account_those_for_the_grade_hold(string grade, int week, int day)
    {
        ZuzuApp.Preferences.Set("trueStudyStage", grade);
        Hub.allWord["lesson_pace"] = """
            {"day_max_lesson":[{"val":"2","default":"一年级"},{"val":"3","default":"二年级"}],
             "week_max_lesson":[{"val":"4","default":"一年级"},{"val":"6","default":"二年级"}]}
            """;

        Hub.SaveLearnPaceData(null);
        Assert.Equal((week, day, 65535), (Hub.LearnPaceData!.WeekMaxLesson, Hub.LearnPaceData.DayMaxLesson, Hub.LearnPaceData.Grade));

        Hub.SaveLearnPaceData(new() { WeekMaxLesson = 9 });
        Assert.Equal((9, 0), (Hub.LearnPaceData.WeekMaxLesson, Hub.LearnPaceData.DayMaxLesson));
    }
}
