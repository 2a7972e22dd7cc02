/*
 * Checks over HTTP what a child earns and keeps: studied lessons, energy and coins, recordings,
 * and its data after a restart. Each test signs up or logs in on the fresh server of SchoolTest,
 * sends scores or rewards and reads the outcome back. Studied and Energy boil the JSON replies
 * down to a short text and three numbers that can be compared. The expected ids and points rest on
 * the content that SampleContent writes.
 */
using System.Text.Json.Nodes;

namespace Tests.School;

public sealed class StudyTest : SchoolTest
{
    [Fact]
    public async Task ALessonIsStudiedOnceEveryPartWithPointsHasSome()
    {
        var child = await SignUp();
        Assert.Equal("{}", await Preferences(child));

        // Part 102 of the first lesson has no points yet, so nothing counts as studied, though
        // part 201 has some.
        Assert.Equal(202, (await Upload(child, new() { ["P618.L101.HS"] = "4", ["P618.L201.HS"] = "5" })).Code);
        Assert.Equal("", await Studied(child, 618));
        await Upload(child, new() { ["P618.L102.HS"] = "99" });
        Assert.Equal("2701", await Studied(child, 618));
        Assert.Equal("", await Studied(child, 620));

        // the second part gives no more than its six points
        Assert.Equal((0, 15, 15), await Energy(child));
        // Moves the 15 that wait to the drunk ones. The better score sent next, 5 after 4, then
        // adds only the difference of 1: 15 drunk, 1 waiting, 16 in all.
        await Get($"{School.Api}/api/lesson/drink_energy/?user_id={child.Id}", child);
        await Upload(child, new() { ["P618.L101.HS"] = "5" });
        Assert.Equal((15, 1, 16), await Energy(child));
        Assert.Equal("618#1", (string?)(await Get($"{School.Api}/api/users/{child.Id}/", child)).Data["report_create"]);
    }

    [Fact]
    public async Task SharingACardIsRewardedOnce()
    {
        var child = await SignUp();
        // Names an amount of 5000, yet a share brings 20 or nothing: what the caller asks for does
        // not count.
        async Task<Reply> Share(int lesson, int kind) => await Post($"{School.Api}/api/member/share_energy/", child,
            new() { ["chapter"] = $"{lesson}", ["lessons_id"] = 618, ["energy_type"] = kind, ["amount"] = 5000 });

        Assert.Equal(20, (int)(await Share(1, 6)).Data["new_energy"]!);
        Assert.Equal(0, (int)(await Share(1, 6)).Data["new_energy"]!);
        // Another kind of card for the same lesson is a reward of its own, so the total is 20 + 20
        // = 40. The repeat and the unknown chapter add nothing.
        Assert.Equal(20, (int)(await Share(1, 7)).Data["new_energy"]!);
        Assert.Equal(404, (await Share(9, 6)).Status);
        Assert.Equal((0, 40, 40), await Energy(child));
    }

    [Fact]
    public async Task AReportPaysOnceWhateverPriceIsNamed()
    {
        var child = await SignUp();
        // Three prices for the same chapter bring 10 once, not 30.
        foreach (var price in new[] { 1, 44, 7 })
            await Post($"{School.Api}/api/member/share_energy/", child, new() { ["chapter"] = "1", ["price_id"] = price });
        Assert.Equal((0, 10, 10), await Energy(child));
    }

    [Fact]
    public async Task ReportsOfTwoClassesPayEachOnce()
    {
        var child = Child.Of(await LogIn("10000000007"));
        var paid = new List<int>();
        // Here 1 and 27 each pay 10. The order shows that a repeat brings 0 both right after the
        // first time and with another report in between.
        foreach (var price in new[] { 1, 27, 27, 1 })
            paid.Add((int)(await Post($"{School.Api}/api/member/share_energy/", child,
                new() { ["chapter"] = "1", ["price_id"] = price })).Data["new_energy"]!);
        Assert.Equal([10, 10, 0, 0], paid);
    }

    [Fact]
    public async Task AChildHearsOnlyItsOwnRecordings()
    {
        var (child, other) = (await SignUp(), await SignUp("other"));
        // The same key has to be in the request for the token, in the form and, with a slash
        // before it, in the note about the recording.
        const string Key = "RecordAudio/take.wav";
        var token = (string)(await Post($"{School.Api}/api/upload_token/", child, new() { ["key"] = Key })).Data["token"]!;
        // PostFile sends no login header; the token in the form is what goes with the file.
        await PostFile($"{School.Content}/", [1, 2, 3], ("token", token), ("key", Key));
        await Post($"{School.Api}/api/lesson/user_upload_file/", child, new()
        {
            ["info"] = new JsonObject { ["price_id"] = 618, ["world_num"] = 1 },
            ["content"] = new JsonObject { ["file_voice"] = $"/{Key}" },
        });

        Assert.Equal([$"{School.Content}/{Key}"], await Heard(child));
        Assert.Empty(await Heard(other));

        // Asks with the price_id and world_num under which the recording was noted, so that the
        // two children differ only in user_id.
        async Task<IEnumerable<string>> Heard(Child who) =>
            (await Get($"{School.Pages}/data/explanations?user_id={who.Id}&price_id=618&world_num=1")).Data["own"]!.AsArray()
                .Select(static recording => (string)recording!["voice"]!);
    }

    [Theory]
    [InlineData(30, 5, true, 0, 0)]
    [InlineData(20, 1, true, 10, 4)]
    [InlineData(31, 0, false, 30, 5)]
    [InlineData(1, 6, false, 30, 5)]
    public async Task EnergyAndCoinAreSpentTogetherOnceOrNotAtAll(int energy, int coin, bool paid, int energyLeft, int coinLeft)
    {
        var child = await SignUp();
        // Inside this class a plain School means the server property, so the namespace has to be
        // named from global on.
        var account = School.Area<global::School.Areas.Energy>();
        // The second round repeats "prize" and "gift" and must change nothing. With 20 and 1
        // spent, 10 and 4 are left; if both rounds counted it would be 20 and 8. In the last two
        // cases one of the two is short by one, and the other must stay whole as well.
        for (var again = 0; again < 2; again++)
        {
            School.Store.Whole(() => account.Earn(child.Id, "prize", 30, 5));
            Assert.Equal(paid, School.Store.Whole(() => account.Spend(child.Id, "gift", energy, coin)));
        }

        // the bottle holds all that was earned, also what is spent already
        Assert.Equal((0, 30, energyLeft), await Energy(child));
        // The coins are in the field zqx.
        Assert.Equal(coinLeft, (int)(await Get($"{School.Api}/api/users/{child.Id}/", child)).Data["zqx"]!);
    }

    [Fact]
    public async Task EverythingIsThereAfterARestart()
    {
        var child = await SignUp();
        await Upload(child, new() { ["P618.L101.HS"] = "5", ["P618.L102.HS"] = "5" });
        await Post($"{School.Api}/api/users/{child.Id}/", child, new() { ["baby_name"] = "小满" });
        var home = await Home(child);

        await Restart();
        Assert.Equal("2701", await Studied(child, 618));
        Assert.Equal("""{"P618.L101.HS":"5","P618.L102.HS":"5"}""", await Preferences(child));
        var later = await Home(child);
        // The time may differ between the two replies, so it is made equal before the comparison.
        // A JSON node can have only one parent, hence the clone; without it the assignment throws.
        home["current_time"] = later["current_time"]!.DeepClone();
        Assert.True(JsonNode.DeepEquals(home, later));
    }

    /// <summary>
    /// Joins the ids of the lessons whose report_create is true, over all chapters of the course;
    /// with none the result is an empty text.
    /// </summary>
    private async Task<string> Studied(Child child, int course)
    {
        var info = (await Post($"{School.Api}/api/lesson/get_course_info/", child, new() { ["lessons_id"] = course })).Data;
        return string.Join(',', info["course_info"]!["zhangjie_info"]!.AsArray()
            .SelectMany(chapter => chapter!["world_info"]!.AsArray())
            .Where(lesson => (bool)lesson!["report_create"]!)
            .Select(lesson => (int)lesson!["id"]!));
    }

    /// <summary>
    /// All is read from the reply and not added up, as it falls when energy is spent: 30 waiting
    /// with 20 spent gives (0, 30, 10).
    /// </summary>
    private async Task<(int Drunk, int Waiting, int All)> Energy(Child child)
    {
        var energy = (await Get($"{School.Api}/api/lesson/energy_grade/", child)).Data;
        return ((int)energy["zuzu_energy"]!, (int)energy["float_energy"]!, (int)energy["energy"]!);
    }
}
