using System.Net;
using System.Net.Sockets;
using System.Text;
using School;
using Zuzu;

namespace Tests.Zuzu.Net;

public sealed class RequestsTest : SmallSchoolTest
{
    [Fact]
    public async Task ARefusedTokenIsRenewedOnceForAllWhoWait()
    {
        var child = await Join();
        string Tokens() => Rows($"select count(*) from tokens where user_id = '{child.Id}'").Single();
        Assert.Equal("2", Tokens());
        Global.userInfo.ParkourToken = "stale";
        var answers = new List<string>();
        for (var i = 0; i < 3; i++)
            Start(ToolKit.PostHttp(global::Zuzu.Http.home_page, [], request => answers.Add(request.Code)));
        Until(() => answers.Count == 3);

        Assert.Equal(["200", "200", "200"], answers);
        Assert.NotEqual("stale", Global.userInfo.ParkourToken);
        Assert.Equal("3", Tokens());
    }

    [Fact]
    public async Task ThePageStaysCoveredWhileATokenIsRenewed()
    {
        await Join();
        Global.userInfo.ParkourToken = "stale";
        var answers = new List<string>();
        Start(ToolKit.PostHttp(global::Zuzu.Http.home_page, [], request => answers.Add(request.Code), showTip: true));
        Until(() => ShowTip.Inst is { IsWaiting: true });
        Until(() => !ShowTip.Inst!.IsWaiting);
        Assert.Equal(["200"], answers);
    }

    [Fact]
    public async Task ATokenThatIsRefusedForGoodEndsTheRequest()
    {
        await Join();
        School.Faults["/api/home_page/"] = new Fault { Status = 401 };
        var answers = new List<long>();
        Start(ToolKit.PostHttp(global::Zuzu.Http.home_page, [], request => answers.Add(request.Status)));
        Settle();
        Assert.Equal([401], answers);
    }

    [Fact]
    public async Task OnlyTheApiGetsTheToken()
    {
        using var stranger = new TcpListener(IPAddress.Loopback, 0);
        stranger.Start();
        var asked = stranger.AcceptTcpClientAsync();
        Global.userInfo.ParkourToken = "secret";
        Start(ToolKit.SimplePostHttp($"http://{stranger.LocalEndpoint}/?at={School.Api}", []));
        Until(() => asked.IsCompleted);

        using var client = await asked;
        var request = new byte[1000];
        var text = Encoding.ASCII.GetString(request, 0, await client.GetStream().ReadAsync(request));
        Assert.StartsWith("POST", text);
        Assert.DoesNotContain("secret", text);
    }

    [Theory]
    [InlineData("https://x.com/a", "https://x.com/a?user=%E5%B0%8F%26%3D&n=3")]
    [InlineData("http://x.com/a?b=1", "https://x.com/a?b=1&user=%E5%B0%8F%26%3D&n=3")]
    [InlineData("http://127.0.0.1:80/a?user_id=1", "http://127.0.0.1:80/a?user_id=1&n=3")]
    public void ParametersCannotChangeAnAddress(string start, string address)
    {
        var mode = new HttpGetMode(start);
        mode.addParam("user", "old");
        mode.addParam("n", 3);
        mode.addParam("user", "小&=");
        Assert.Equal(address, mode.Url);
        Assert.Equal(address, mode.Url);
    }

    [Fact]
    public void AFileIsThereWholeOrNotAtAll()
    {
        var file = Path.Combine(DataFolder, "deep", "file");
        const string LuaBundle = "/newreconline/Android/luadata_public";
        var answers = new List<long>();
        void Fetch() => Nimbo_WebRequest.Instance.DownloadFile(School.Content + LuaBundle, file, true, request => answers.Add(request.Status));

        School.Faults[LuaBundle] = new Fault { CutAfter = 10_000 };
        Fetch();
        Until(() => answers.Count == 1);
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(file)!));

        School.Faults.Clear();
        Fetch();
        Until(() => answers.Count == 2);
        Assert.Equal([0, 200], answers);
        Assert.Equal(30_000, new FileInfo(file).Length);
    }

    [Fact]
    public async Task NoSecretIsEverLogged()
    {
        var lines = new List<string>();
        App.Engine.Logged.Add(entry => lines.Add(entry.Text));
        var child = await Join();
        Start(ToolKit.PostHttp(global::Zuzu.Http.mobilelogin, new() { ["mobile"] = "13800000001", ["code"] = "246810" }));
        Start(ToolKit.PostHttp(global::Zuzu.Http.checkpassword, new() { ["id"] = child.Id, ["password"] = "digest" }));
        Global.userInfo.ParkourToken = "stale";
        Start(ToolKit.PostHttp(global::Zuzu.Http.home_page, []));
        Settle();
        var token = Global.userInfo.ParkourToken;
        DataManager.Instance.DelUserData(null);
        Settle();

        Assert.Contains(lines, line => line.Contains("/api/user_delete/"));
        foreach (var secret in new[] { "246810", "13800000001", "digest", "the key", child.Token, token,
            Global.SHA1(child.Id + "salt") })
            Assert.DoesNotContain(lines, line => line.Contains(secret));
    }

    private void Start(IEnumerator<global::Stage.Wait> routine) => App.Engine.Start(routine, DataManager.Instance);
}
