using System.Text;
using System.Text.Json.Nodes;

namespace Tests.School;

public sealed class RequestsTest : SchoolTest
{
    private const string Uses = "/api/member/user_operation_record_list_create/";

    [Theory]
    [InlineData("GET", "/api/get_time/", null, 200)]
    [InlineData("POST", "/api/get_version_info/", "", 200)]
    [InlineData("POST", "/api/get_time/", "{}", 405)]
    [InlineData("GET", "/api/no_such_path/", null, 404)]
    [InlineData("POST", "/api/home_page/", "{}", 401)]
    [InlineData("POST", "/login/index/mobilelogin", "{", 400)]
    [InlineData("POST", "/login/index/mobilelogin", "[1]", 400)]
    [InlineData("POST", "/login/index/mobilelogin", """{"device_id":"\ud800"}""", 400)]
    [InlineData("POST", "/login/index/mobilelogin", """{"device_id":"a","device_id":{"b":[null]}}""", 200)]
    [InlineData("POST", "/login/index/mobilevalidate", """{"mobile":"12"}""", 200)]
    [InlineData("POST", "/login/index/mobilevalidate", "{}", 400)]
    [InlineData("POST", Uses, """{"user_operation_records":[1]}""", 400)]
    [InlineData("POST", Uses, """{"user_operation_records":[{"operation_type_id":1}]}""", 200)]
    [InlineData("POST", "/api/sop/error_info", """{"data":"{}"}""", 200)]
    public async Task EveryRequestGetsAStatusAndAnEnvelope(string method, string path, string? body, int status)
    {
        var content = body == null ? null : new StringContent(body, Encoding.UTF8, "application/json");
        var reply = await Send(new HttpMethod(method), School.Api + path, new Child("", "old token"), content);
        Assert.Equal(status, reply.Status);
        Assert.Equal(System.Text.Json.JsonValueKind.Number, reply.Body["code"]!.GetValueKind());
        Assert.Equal(status != 200, reply.Message != "" && reply.Data is JsonObject { Count: 0 } && reply.Code == status);
    }

    [Theory]
    [InlineData("Origin", "https://example.com", 403)]
    [InlineData("Origin", "null", 403)]
    [InlineData("Origin", "http://127.0.0.1:5000", 200)]
    [InlineData("Host", "example.com", 403)]
    [InlineData("Host", "localhost", 200)]
    public async Task WebPagesFromElsewhereAreNotAnswered(string header, string value, int status)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, $"{School.Api}/api/get_time/");
        request.Headers.Add(header, value);
        using var response = await Http.SendAsync(request);
        Assert.Equal(status, (int)response.StatusCode);
    }

    [Theory]
    [InlineData("""{"user_id":"1","data":"{}"}""", 404)]
    [InlineData("""{"user_id":"{id}","data":"[]"}""", 400)]
    [InlineData("""{"user_id":"{id}","data":"{\"a\":\"1\",\"\\ud800\":\"2\"}"}""", 400)]
    [InlineData("""{"user_id":"{id}' or '1'='1","data":"{}"}""", 404)]
    public async Task PreferencesThatCannotBeReadChangeNothing(string body, int status)
    {
        var child = await SignUp();
        var content = new StringContent(body.Replace("{id}", child.Id), Encoding.UTF8, "application/json");
        Assert.Equal(status, (await Send(HttpMethod.Post, $"{School.Account}/user/data/uploaddata", null, content)).Status);
        Assert.Equal("{}", await Preferences(child));
    }

    [Theory]
    [InlineData("multipart/form-data; boundary=x", "--x\r\nContent-Disposition: form-data; name=a\r\n\r\ncut off")]
    [InlineData("multipart/form-data; boundary=x", "no parts")]
    [InlineData("multipart/form-data", "no boundary")]
    [InlineData("application/x-www-form-urlencoded; charset=utf-7", "a=1")]
    public async Task AFormThatCannotBeReadIsTheSendersFault(string type, string body)
    {
        var content = new ByteArrayContent(Encoding.UTF8.GetBytes(body));
        content.Headers.TryAddWithoutValidation("Content-Type", type);
        Assert.Equal(400, (await Send(HttpMethod.Post, $"{School.Account}/user/index/uploadlogfile", null, content)).Status);
    }

    /// <summary>What may be sent without an account: how often, and what the school then keeps of it.</summary>
    [Theory]
    [InlineData("/api/sop/error_info", 120, "errors", 100, 2_100_000)]
    [InlineData("/api/member/user_server_record_device/", 1020, "installations", 1000, 400_000)]
    [InlineData("/api/member/user_operation_record_list_create/", 1020, "uses", 1000, 1_000_000)]
    [InlineData("/login/index/deviceActivate", 1020, "activations", 1000, 300_000)]
    [InlineData("/login/index/mobilelogin", 1020, "known_devices", 1000, 400_000)]
    public async Task NobodyWithoutAnAccountCanFillTheDisk(string path, int times, string table, int rows, int letters)
    {
        var child = await SignUp();
        await Home(child);
        for (var i = 0; i < times; i++)
        {
            var text = $"{i} 🐥{new string('x', 3_000_000 / times)}";
            await Post(School.Api + path, null, new()
            {
                ["data"] = text, ["version"] = text, ["market"] = text, ["device_id"] = text,
                ["user_operation_records"] = new JsonArray(new JsonObject { ["operation_time"] = text, ["app_version_id"] = text }),
            });
        }
        var kept = Rows($"select * from {table}");
        Assert.InRange(kept.Count, 1, rows + 1);
        Assert.InRange(kept.Sum(static row => row.Length), 1, letters);
        Assert.Single(Rows($"select id from users where id = {child.Id}"));
    }

    [Fact]
    public async Task TheDataBelongsToItsUserAlone()
    {
        await SignUp();
        School.Store.Close();
        await SignUp();
        var folder = School.Options.DataFolder;
        if (!OperatingSystem.IsWindows())
            foreach (var path in Directory.GetFiles(folder).Append(folder))
                Assert.Equal(UnixFileMode.None, File.GetUnixFileMode(path) & (UnixFileMode.GroupRead | UnixFileMode.OtherRead));
    }

    [Fact]
    public async Task AnswersSentTwiceAreKeptOnce()
    {
        var child = await SignUp();
        Task<Reply> Log(string text) =>
            PostFile($"{School.Account}/user/index/uploadlogfile", Encoding.UTF8.GetBytes(text), ("user_id", child.Id));
        const string Answers = """{"allAnswersDatas":[{"LogType":1,"LevelNum":"618*101","TriggerUtcTime":1}]}""";

        Assert.Equal(400, (await Log("no json")).Status);
        Assert.Equal(200, (await Log(Answers)).Status);
        Assert.Equal(200, (await Log(Answers)).Status);
        Assert.Single(Rows("select record from answers"));
        Assert.Equal(413, (await Log(new string(' ', 17 << 20))).Status);
    }
}
