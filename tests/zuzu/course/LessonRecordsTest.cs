using Tests.Zuzu.GameKit;
using Zuzu;

namespace Tests.Zuzu.Course;

public class LessonRecordsTest : KitTest
{
    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    [Theory]
    [InlineData("""{}""", false, false, false)]
    [InlineData("""{"report_create":true,"voice_speak":"a.wav","exercise_read":true}""", true, true, true)]
    [InlineData("""{"report_create":false,"voice_speak":"","exercise_read":false}""", false, false, false)]
    [InlineData("""{"report_create":"True","exercise_read":"a.jpg"}""", true, false, true)]
    [InlineData("""{"exercise_read":"False"}""", false, false, false)]
    public void A_lesson_is_finished_explained_and_practised(string record, bool finished, bool explained, bool practised)
    {
        Course.World_infos[1] = JsonData.Parse(record)!;
        Assert.Equal((finished, explained, practised), (Course.GetWorld_IsStudy(1), Course.GetWorld_IsSpeak(1), Course.GetWorld_IsExercise(1)));
    }

    [Theory]
    [InlineData(1, 120, "一年级", "120#15", true)]
    [InlineData(1, 20, "一年级", "120#15", false)]
    [InlineData(1, 120, "一年级", "120#155", false)]
    [InlineData(2, 120, "一年级", "3,15", true)]
    [InlineData(2, 120, "二年级", "44*15", true)]
    [InlineData(2, 120, "幼升小", "27*15", true)]
    public void Finished_challenges_are_listed_with_their_course(int type, int classId, string stage, string list, bool finished)
    {
        DataManager.Instance.home_course_data = JsonData.Parse($$"""{"user_info":{"report_create":"{{list}}"} }""");
        Course.get_home_course_show(() => { }, false);
        Course.curr_price_id = ToolKit.GetBookId(stage);
        (Global.userInfo.CurrentClassType, Global.userInfo.CurrentClassId) = (type, classId);

        Assert.Equal(finished, Course.IsStudy("15"));
    }
}
