using System.Text.Json.Nodes;
using School;

namespace Tests.School;

public sealed class FestivalRulesTest : SchoolTest
{
    [Theory]
    [InlineData("2027-01-09 23:59", false, "2026-12-29")]
    [InlineData("2027-01-10 0:00", false, "2027-01-29")]
    [InlineData("2027-01-15 0:00", true, "2027-01-29")]
    [InlineData("2031-02-28 23:59", true, "2031-03-01")]
    [InlineData("2031-03-31 10:00", false, "2031-03-29")]
    public async Task TheFestivalRecursEveryMonth(string now, bool isOpen, string end)
    {
        MoveTo(now);
        var state = await State(await SignUp());
        Assert.Equal((isOpen, SchoolClock.Read($"{end} 0:00")!.Value.ToUnixTimeSeconds(), isOpen ? 2 : 0),
            ((bool)state["is_open"]!, (long)state["end_time"]!, (int)state["bianpao"]!));
    }

    /// <summary>Steps with a "!" are refused. The totals are energy and Ox energy.</summary>
    [Theory]
    [InlineData("start start !start share !share start !start", "0 0")]
    [InlineData("!result:1 !red:1 !gold:1", "0 0")]
    [InlineData("start result:50 result:50 !result:49 red:35 red:35 !red:34 gold:15 gold:15", "35 15")]
    [InlineData("start !result:51 !result:-1 !red:36 !gold:16 !gold:-1", "0 0")]
    [InlineData("start result:5 red:3 !gold:3 gold:2 start gold:4 !result:3", "3 6")]
    [InlineData("start close !start !share result:4 red:3 gold:1", "3 1")]
    public async Task ARunPaysOnceAndNeverMoreThanItsResult(string steps, string totals)
    {
        MoveTo("2027-03-28 23:50");
        var child = await SignUp();
        await Play(child, steps);
        var energy = (await Get($"{School.Api}/api/lesson/energy_grade/", child)).Data["energy"];
        Assert.Equal(totals, $"{energy} {(await State(child))["niuqi"]}");
    }

    [Fact]
    public async Task TheFirstThreeWinAnOxFromTenEnvelopesUp()
    {
        MoveTo("2027-03-16");
        var children = new List<Child>();
        foreach (var result in (int[])[40, 30, 20, 10, 0])
        {
            children.Add(await SignUp($"tablet {result}"));
            await Play(children[^1], $"start result:{result} start result:0");
        }
        var ranking = (await Ranking(children[1]))["user_rank_zbs"]!;
        Assert.Equal("2: 40 30 20 10",
            $"{ranking["current_rank"]}: {string.Join(' ', ranking["tops"]!.AsArray().Select(row => row!["result"]))}");
        Assert.DoesNotContain(children[0].Id, ranking.ToJsonString());

        MoveTo("2027-03-17");
        await Play(children[4], "start result:9");
        MoveTo("2027-03-18");
        var told = new List<int>();
        foreach (var child in children.Concat(children))
            told.Add((int)(await Ranking(child))["user_result_rank_and_award"]!["user_result_rank"]!);
        Assert.Equal([1, 2, 3, 0, 0, 0, 0, 0, 0, 0], told);
        Assert.Equal(1, (int)(await State(children[2]))["niu"]!);
    }

    [Fact]
    public async Task ItsTasksPayOnceAndOnOpenDaysOnly()
    {
        var child = await SignUp();
        await Play(child, "!task:4 did:4");
        MoveTo("2027-03-16");
        await Play(child, "task:4 task:5 task:5 task:6 task:6");
        var state = await State(child);
        Assert.Equal("1 15", $"{state["niu"]} {state["niuqi"]}");
    }

    private void MoveTo(string moment) => School.Clock.MoveTo(SchoolClock.Read(moment)!.Value);

    private async Task<JsonNode> State(Child child) =>
        (await Get($"{School.Api}/api/parkour/parkour_user_info/", child)).Data["ox_activity"]!;

    private async Task<JsonNode> Ranking(Child child) => (await Get($"{School.Api}/api/activity_2021/home/", child)).Data;

    private async Task Play(Child child, string steps)
    {
        foreach (var step in steps.Split(' '))
        {
            if (step == "close")
            {
                School.Clock.MoveTo(School.Clock.Now.AddHours(1));
                continue;
            }
            var (path, body) = step.TrimStart('!').Split(':') switch
            {
                ["start"] => ("activity_2021/bianpao_bill_create", "{'bianpao':-1}"),
                ["share"] => ("activity_2021/bianpao_bill_create", "{'bianpao':1}"),
                ["result", var n] => ("activity_2021/user_result_create", $"{{'result':{n},'time':61.5}}"),
                ["gold", var n] => ("activity_2021/niuqi_bill_create", $"{{'niuqi':'{n}'}}"),
                ["red", var n] => ("member/add_used", $"{{'source':'packour_red_packet','number':{n}}}"),
                ["did", var kind] => ("activity_2021/task_data",
                    $"{{'task_data':[{{'game_task_type':{kind},'amount':1,'is_award_send':false}}]}}"),
                var task => ("activity_2021/task_data",
                    $"{{'task_data':[{{'game_task_type':{task[1]},'amount':30,'is_award_send':true}}]}}"),
            };
            var reply = await Post($"{School.Api}/api/{path}/", child, JsonNode.Parse(body.Replace('\'', '"'))!.AsObject());
            Assert.True(reply.Code == 200 != step.StartsWith('!'), $"{step}: {reply.Code}");
        }
    }
}
