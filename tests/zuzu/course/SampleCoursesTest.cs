using Tests.School;
using Zuzu;

namespace Tests.Zuzu.Course;

/// <summary>The school's sample children open each kind of course.</summary>
public sealed class SampleCoursesTest : SmallSchoolTest
{
    private const string Nowhere = "http://127.0.0.1:1";
    private bool isOffline;

    protected override AppSettings Settings =>
        isOffline ? base.Settings with { Servers = new(Nowhere, Nowhere, Nowhere, Nowhere) } : base.Settings;

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    [Theory]
    [InlineData("10000000001", 1, true)]
    [InlineData("10000000002", 0, true)]
    [InlineData("10000000003", -1, true)]
    [InlineData("10000000004", -3, true)]
    [InlineData("10000000005", 2, true)]
    [InlineData("10000000006", 3, false)]
    public async Task A_child_sees_the_lessons_of_its_course_and_how_far_it_is(string phone, int type, bool records)
    {
        Become(Child.Of(await LogIn(phone, device: DataManager.Instance.idfa)));
        Assert.True(Hear<bool>(done => Course.get_home_course_show(() => done(true), false)));
        Assert.Equal(type != 3, Course.haveClass);

        var package = type == 3 ? Course.free_course! : Packages().First(package => package.Int("type") == type);
        var known = false;
        Course.SetCurrClassInit(type, package, isbuy: type != 3, () => known = true);
        Settle();

        Assert.NotEmpty(Course.curr_lessons_WorldList);
        Assert.Equal(records, known);
        Assert.Equal(records, Course.curr_lessons_WorldList.All(Course.World_infos.ContainsKey));
        Assert.Equal(type == 3 ? 50 : Course.curr_lessons_info!.Int("id"), Global.userInfo.CurrentClassId);
        Assert.True(Course.IsTimeOpen(1));
    }

    [Fact]
    public async Task Without_a_network_a_child_sees_its_last_home_page_but_never_that_of_another()
    {
        Become(Child.Of(await LogIn("10000000004", device: DataManager.Instance.idfa)));
        Course.get_home_course_show(null, false);
        Settle();

        isOffline = true;
        StartApp();
        Course.get_home_course_show(null, false);
        Settle();
        Assert.Equal([-3], Packages().Select(package => package.Int("type")));

        StartApp();
        Global.userInfo.UID = "somebody else";
        Course.get_home_course_show(null, false);
        Settle();
        Assert.False(Course.haveClass);
    }

    private static IEnumerable<JsonData> Packages() =>
        new[] { Course.new_vip_info, Course.ai_vip_info, Course.old_vip_info }.SelectMany(list => list?.Items ?? []);
}
