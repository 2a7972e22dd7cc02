using School;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Net;

/// <summary>Who hears the log, and what must not stand in it.</summary>
public sealed class LogTest : SmallSchoolTest
{
    [Theory]
    [InlineData("""{"mobile":"10000000001","code":"246810"}""", """{"mobile":"***","code":"***"}""")]
    [InlineData("""{"code":200,"data":{"unionid":"u\"1","hw_openid":"o","n":5}}""",
        """{"code":200,"data":{"unionid":"***","hw_openid":"***","n":5}}""")]
    [InlineData("""{"code":"200","data":"{\"phone\":\"10000000001\",\"a\":\"b\"}"}""",
        """{"code":"200","data":"{\"phone\":\"***\",\"a\":\"b\"}"}""")]
    [InlineData("""{"code":246810,"message":"13800000001已注册","token":"cut""",
        """{"code":"***","message":"***已注册","token":"***" """)]
    [InlineData("""{"id":"303448337606752461","course":{"id":618}}""", """{"id":"***","course":{"id":618}}""")]
    [InlineData("http://h/sns?appid=a&secret=s&code=c&access_token=t&openid=o",
        "http://h/sns?appid=a&secret=***&code=***&access_token=***&openid=***")]
    [InlineData("http://h/api/users/1234567890/?is_all=1", "http://h/api/users/***/?is_all=1")]
    public void SecretsAreMasked(string text, string logged)
    {
        var lines = new List<string>();
        App.Engine.Logged.Add(line => lines.Add(line.Text));
        School.Faults["/privacy"] = new Fault { Body = text };

        App.Engine.Start(text.StartsWith("http") ? ToolKit.SimplePostHttp(text.Replace("http://h", School.Api), [])
            : global::Zuzu.Http.SendGet(School.Pages + "/privacy"));
        Settle();

        Assert.Contains(logged.Replace("http://h", School.Api).Trim(), lines[0]);
    }

    [Fact]
    public void ALineThatTheConsoleDoesNotTakeStopsNobody()
    {
        var console = Console.Out;
        var heard = "";
        App.Engine.Logged.Add(line => heard += line.Text);
        Console.SetOut(new StreamWriter("/dev/full") { AutoFlush = true });
        try
        {
            Log.Info("on a full disk");
        }
        finally
        {
            Console.SetOut(console);
        }
        Settle();
        Assert.Equal("on a full disk", heard);
    }

    [Fact]
    public void TheLastErrorsAreKeptUntilTheSchoolHasThem()
    {
        var ear = App.Engine.Scenes.Make("ear").Add<ErrorListening>();
        var shown = App.Engine.Library.Template("widgets/field").Copy().Get<Field>()!;
        shown.Object.Add(new log { text = shown });
        Settle();
        Log.Warning("a");
        Log.Exception(new IOException("b"));
        for (var i = 0; i <= 200; i++)
            Log.Error(i);
        Settle();
        Assert.StartsWith("aIOException: b012", shown.Text);
        Assert.Equal(Enumerable.Range(1, 200).Select(i => $"{i}"), ear.allErrorData.Select(error => error.logString));
        Assert.Contains(nameof(TheLastErrorsAreKeptUntilTheSchoolHasThem), ear.allErrorData[0].stackTrace);
        shown.Object.RemoveNow();
        ear.allErrorData.RemoveRange(2, 198);

        School.Faults["/api/sop/error_info"] = new Fault { Status = 500 };
        ear.SendErrorMsg();
        Settle();
        Assert.Equal(2, ear.allErrorData.Count);

        School.Faults.Clear();
        ear.SendErrorMsg();
        ear.ReceivedLog("meanwhile", "", LogLevel.Error);
        Settle();
        Assert.Equal("meanwhile", Assert.Single(ear.allErrorData).logString);
        Assert.Single(Rows("select id from errors"));
    }
}
