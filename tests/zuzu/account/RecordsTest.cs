using System.Text.Json.Nodes;
using School;
using Zuzu;

namespace Tests.Zuzu.Account;

public sealed class RecordsTest : SmallSchoolTest
{
    [Fact]
    public async Task AnswersWaitUntilTheServerHasThem()
    {
        await Join();
        Note("1");
        School.Faults["/user/index/uploadlogfile"] = new Fault { Status = 500 };
        DataManager.Instance.PostUserLogNew();
        Settle();
        StartApp(stopped: true);

        School.Faults["/user/index/uploadlogfile"] = new Fault { Wait = TimeSpan.FromMilliseconds(200) };
        Note("2");
        DataManager.Instance.PostUserLogNew();
        Note("3");
        Settle();
        Assert.Equal(["3"], Waiting());
    }

    [Fact]
    public async Task AnswersOfOneChildAreNotSentForAnotherButWaitForIt()
    {
        Note("before there was an account");
        var first = await Join();
        Note("1");
        Assert.Equal(["before there was an account", "1"], Waiting());
        await Join();
        Note("2");
        Assert.Equal(["2"], Waiting());
        StartApp(stopped: true);
        Become(first);
        Note("3");
        Assert.Equal(["before there was an account", "1", "3"], Waiting());
    }

    [Fact]
    public async Task AnswersThatAreAcceptedAfterTheirChildHasLeftAreNotSentAgain()
    {
        var first = await Join();
        Note("1");
        School.Faults["/user/index/uploadlogfile"] = new Fault { Wait = TimeSpan.FromMilliseconds(200) };
        DataManager.Instance.PostUserLogNew();
        Note("2");
        await Join();
        Settle();
        Become(first);
        Note("3");
        Assert.Equal(["2", "3"], Waiting());
    }

    [Fact]
    public async Task WhatUsersDoReachesTheServerOnce()
    {
        await Join();
        School.Faults["/api/member/user_server_record_device/"] = new Fault { Status = 500 };
        UORMgr.Instance.AddOperation(OperationId.launchApp);
        Settle();
        School.Faults.Clear();
        App.Engine.Tell(component => component.OnFocus(false));
        App.Engine.Tell(component => component.OnFocus(true));
        Settle();
        Assert.True(UORMgr.Instance.user_server_record_device_id > 0);
        for (var i = 0; i < 30; i++)
            UORMgr.Instance.AddOperation((OperationId)(100 + i));
        Settle();
        UORMgr.Instance.PostUserLogNew();
        Settle();
        // the start, the registration, two changes of focus
        Assert.Equal("34", Assert.Single(Rows("select count(*) from uses")));
    }

    private static void Note(string answer) => DataManager.Instance.SaveAnswersError("1", "task", answer, AnswersType.error);

    private static string[] Waiting() =>
        [.. JsonNode.Parse(File.ReadAllText(DataManager.LogPath))!["allAnswersDatas"]!.AsArray().Select(entry => (string)entry!["AnswersValue"]!)];
}
