using System.Text.RegularExpressions;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu;

/// <summary>What the park tells the school, and how it takes the answers.</summary>
public sealed class ParkClientTest : AppTest
{
    private const string Fine = """{"code":200,"data":{"stars":2}}""";

    private readonly RequestLog log = new();
    private string heard = "";

    public ParkClientTest() => Open("gallery/Keypad");

    private static LC_HttpMgr Client => LC_HttpMgr.Instance;

    [Theory]
    [InlineData(200, Fine, "2")]
    [InlineData(200, """{"code":202}""", "refused")]
    [InlineData(200, "<html>", "refused")]
    [InlineData(500, Fine, "lost")]
    public void AQuestionEndsInOneOfThreeWaysAndAFailureIsToldOnce(int status, string reply, string end)
    {
        Answer(reply, status);
        Client.GetUserInfo("7", data => heard += data!.Text("stars")).OnRequestFaill(() => heard += "lost")
            .OnDataCodetFaill(() => heard += "refused");
        Client.GetDivazavRace(null);
        Wait(0.2);
        Assert.Equal(end, heard);
        Assert.Equal(end != "2", ErrorShare.Inst != null);
    }

    [Theory]
    [InlineData(-1500, Fine, -1500, "packour_buy_role")]
    [InlineData(5, Fine, 5, "packour_win")]
    [InlineData(5, """{"code":400}""", 0, "packour_win")]
    [InlineData(0, Fine, 0, null)]
    public void EnergyChangesWhenTheSchoolAgrees(int amount, string reply, int change, string? source)
    {
        Answer(reply);
        var before = Global.totalScore;
        Client.PostAddEnergy(amount, () => heard = "done");
        Wait(0.2);
        Assert.Equal((change, change != 0), (Global.totalScore - before, heard == "done"));
        Assert.Equal(source, Sent("add_used")?.Text("source"));
    }

    [Fact]
    public void AWinIsSentWithItsAnswersAndItsStar()
    {
        Answer(Fine);
        LC_PersistentData.Instance.SelfInfo = new() { level = 1 };
        LC_PersistentData.Instance.RoomLevel = 5;
        Client.SetLevel(1, 1);
        Client.UploadBestResult(61.5f, true, [[1001, 28, 2]]);
        Nimbo_Messager.Instance.TriggerMessage(new Msg_CountStar(Count_Type.Add));
        Wait(0.2);
        var (result, rank) = (Sent("best_result_upload")!, Sent("parkour_user_info_update")!);
        Assert.Equal((5, "61.5"), (result.Int("stage"), result.Text("score")));
        Assert.Equal("""[{"issue_id":1001,"right_count":28,"error_count":2}]""", result["infos"].ToJson());
        Assert.Equal((2, 0), (rank.Int("level_num"), rank.Int("stars", -1)));
    }

    [Fact]
    public void EachOperationOfRaceAndFestivalHasItsAddressAndItsRuleForTheCode()
    {
        Dictionary<string, object> slot = new() { ["promotion_schedule_id"] = 3 };
        (string Request, bool TakesAnyTwenty, Action<Action> Send)[] operations =
        [
            ("GET .*/activity_2021/home/", false, then => Client.GetActivity_2021(_ => then())),
            ("POST .*/bianpao_bill_create/ .*bianpao.:1", false, Client.PostAddFirecrackerData),
            ("POST .*/bianpao_bill_create/ .*bianpao.:-1", false, Client.PostUseFirecrackerData),
            ("POST .*/niuqi_bill_create/ .*niuqi.:.7.,.is_red_packet.:true", true, then => Client.PostAddCattleEnergy(7, then)),
            ("POST .*/user_result_create/ .*result.:9,.time.:1.5", true, then => Client.PostResult(9, 1.5f, _ => then())),
            ("GET .*/divazav/app_game_ranking/", false, then => Client.GetDivazavRaceRank(_ => then())),
            ("GET .*/h5_game_ranking/.*match_type=1&question_type=2", false,
                then => Client.GetDivazavRaceFinishRank(1, 2, _ => then())),
            ("GET .*/divazav/game_result/", false, then => Client.GetDivazavRaceResult(_ => then())),
            ("GET .*/promotion_schedule_list/", false, then => Client.GetRace1TimeList(_ => then())),
            ("POST .*/user_promotion_schedule_update/ .*_id.:3", true, then => Client.PostRace1TimeSelect(slot, _ => then())),
            ("POST .*/divazav/game_result/", true, then => Client.PostDivazavRaceResult([], _ => then())),
        ];
        foreach (var code in new[] { 201, 202 })
            foreach (var (request, takesAnyTwenty, send) in operations)
            {
                var hasPassed = false;
                Answer($$"""{"code":{{code}}}""");
                send(() => hasPassed = true);
                Wait(0.2);
                Assert.Contains(log.Requests, sent => Regex.IsMatch(sent, request));
                Assert.True(hasPassed == (code == 201 || takesAnyTwenty), $"{request} with {code}");
            }
    }

    public override void Dispose()
    {
        log.Dispose();
        base.Dispose();
    }

    private void Answer(string reply, int status = 200) => School.Faults["/api/*"] = new() { Status = status, Body = reply };

    private JsonData? Sent(string endpoint) =>
        JsonData.Parse(log.Requests.FirstOrDefault(request => request.Contains($"/{endpoint}/ "))?.Split(' ', 3)[2]);
}
