using System.Text.Json.Nodes;

namespace Tests.School;

public sealed class HomeTest : SchoolTest
{
    [Fact]
    public async Task ANewChildOwnsACourseOfEachStage()
    {
        var home = await Home(await SignUp());
        Assert.Equal([618, 620, 617], home["new_vip_info"]!.AsArray().Select(package => (int)package!["course"]!));
        Assert.Equal(3, home["course_info"]!.AsArray().Count);
        // the app reads these without asking whether they are there
        string[] needed = ["old_vip_info", "ai_vip_info", "free_course", "user_info", "sunflower_package",
            "learn_pace_setting", "buy_recommend", "user_type"];
        Assert.Empty(needed.Except(home.AsObject().Select(entry => entry.Key)));
        Assert.Equal(School.Clock.Seconds, long.Parse((string)home["current_time"]!), 5.0);
    }

    [Theory]
    [InlineData("10000000001", "1 1 1", "", "", false)]
    [InlineData("10000000002", "0", "", "", false)]
    [InlineData("10000000003", "", "-1", "", false)]
    [InlineData("10000000004", "", "-3", "", false)]
    [InlineData("10000000005", "", "", "2", false)]
    [InlineData("10000000006", "", "", "", true)]
    [InlineData("10000000007", "1 1 1 0", "-1 -2 -3", "2", false)]
    public async Task SampleChildrenOwnTheOtherKindsOfClass(string phone, string system, string ai, string old, bool free)
    {
        var home = await Home(Child.Of(await LogIn(phone)));
        static string Types(JsonNode? packages) =>
            packages is JsonArray some ? string.Join(' ', some.Select(package => (int)package!["type"]!)) : "";
        Assert.Equal((system, ai, old), (Types(home["new_vip_info"]), Types(home["ai_vip_info"]), Types(home["old_vip_info"])));
        Assert.Equal(free, home["free_course"] != null);
    }

    [Fact]
    public async Task WeeksOfAPlanFollowTheLessons()
    {
        var child = Child.Of(await LogIn("10000000003"));
        async Task<JsonArray> Weeks() =>
            (await Home(child))["ai_vip_info"]![0]!["each_info"]!["class_schedule"]!["schedule"]!.AsArray();

        var weeks = await Weeks();
        Assert.Equal([false, false], weeks.Select(week => (bool)week!["is_finish"]!));
        Assert.InRange(School.Clock.Seconds, (long)weeks[0]!["week_start"]!, (long)weeks[1]!["week_end"]!);
        await Upload(child, new() { ["P701.L301.HS"] = "1", ["P701.L302.HS"] = "1" });
        Assert.Equal([false, true], (await Weeks()).Select(week => (bool)week!["has_small_red_flower"]!));
    }
}
