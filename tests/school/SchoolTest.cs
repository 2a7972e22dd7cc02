/*
 * Starts a school server over a temporary folder for one test and wraps its HTTP addresses in
 * helpers that return the status with the parsed JSON. The test runner calls InitializeAsync
 * before a test and DisposeAsync after it. Get, Post and PostFile go through Send, and the helpers
 * for logging in, home page and preferences go through Post. The server's log lines gather in one
 * list, where CodeFor finds login codes and DisposeAsync looks for failures. Rows passes the
 * server by and reads its database file.
 */
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using School;

namespace Tests.School;

/// <summary>A school of its own for one test.</summary>
public abstract class SchoolTest : IAsyncLifetime
{
    /// <summary>
    /// Stays the same over a Restart, so the next server finds the data that the last one left.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("school").FullName;
    /// <summary>
    /// Is not emptied by a Restart, so a failure logged by an earlier server still fails the test
    /// at its end.
    /// </summary>
    private readonly List<string> log = [];

    protected SchoolServer School { get; private set; } = null!;

    protected HttpClient Http { get; } = new() { Timeout = TimeSpan.FromSeconds(20) };

    /// <summary>From the next <see cref="Restart"/> on.</summary>
    protected Func<string, string, bool>? ConfirmWeChat { get; set; }

    public virtual async Task InitializeAsync()
    {
        // Runs on each Restart too, so an override must be able to write over its own earlier
        // content.
        WriteContent(Path.Combine(folder, "content"));
        School = await SchoolServer.Start(new SchoolOptions
        {
            DataFolder = Path.Combine(folder, "data"),
            ContentFolder = Path.Combine(folder, "content"),
            ApiKey = "the key",
            DeletionSalt = "salt",
            Now = static () => SchoolClock.QuietMorning,
            Log = log.Add,
            ConfirmWeChat = ConfirmWeChat,
            Rehearse = false,
        });
    }

    /// <summary>What the school teaches.</summary>
    protected virtual void WriteContent(string folder) => SampleContent.Write(folder);

    public virtual async Task DisposeAsync()
    {
        // The server goes first, so that it no longer works in the folder when that is deleted.
        // The log is checked last, so that a failed check leaves no folder behind.
        await School.DisposeAsync();
        Http.Dispose();
        Directory.Delete(folder, recursive: true);
        Assert.DoesNotContain(log, line => line.Contains("failed"));
    }

    protected async Task Restart()
    {
        // Stops only the server: the class's own DisposeAsync would also delete the folder and
        // close Http. School is a new object afterwards, so addresses have to be read from it
        // again.
        await School.DisposeAsync();
        await InitializeAsync();
    }

    protected Task<Reply> Get(string address, Child? child = null) => Send(HttpMethod.Get, address, child, null);

    protected Task<Reply> Post(string address, Child? child, JsonObject body) =>
        Send(HttpMethod.Post, address, child, new StringContent(body.ToJsonString(), Encoding.UTF8, "application/json"));

    protected Task<Reply> PostFile(string address, byte[] file, params (string Name, string Text)[] fields)
    {
        // The file name points two folders up, so a server that stored the file under it would
        // write elsewhere than the test expects.
        var form = new MultipartFormDataContent { { new ByteArrayContent(file), "file", "../../name.dat" } };
        foreach (var (name, text) in fields)
            form.Add(new StringContent(text), name);
        return Send(HttpMethod.Post, address, null, form);
    }

    protected async Task<Reply> Send(HttpMethod method, string address, Child? child, HttpContent? content)
    {
        using var request = new HttpRequestMessage(method, address) { Content = content };
        if (child != null)
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", child.Token);
        using var response = await Http.SendAsync(request);
        // An error status does not throw, so tests can check for a 404, but a body that is empty
        // or not JSON does.
        return new Reply((int)response.StatusCode, JsonNode.Parse(await response.Content.ReadAsStringAsync())!);
    }

    protected async Task<Child> SignUp(string device = "tablet") =>
        Child.Of(await Post($"{School.Api}/login/index/mobilelogin", null, new() { ["device_id"] = device }));

    /// <summary>Logs in with a phone number, as a child that has been anonymous until then or as nobody.</summary>
    protected async Task<Reply> LogIn(string phone, Child? anonymous = null, string device = "phone")
    {
        // The code is asked for while the body is built, so the request for it is over before the
        // login is sent.
        var body = new JsonObject { ["mobile"] = phone, ["code"] = await CodeFor(phone), ["device_id"] = device };
        if (anonymous != null)
            body["user_id"] = anonymous.Id;
        return await Post($"{School.Api}/login/index/mobilelogin", null, body);
    }

    protected async Task<string> CodeFor(string phone)
    {
        await Post($"{School.Api}/login/index/mobilevalidate", null, new() { ["mobile"] = phone });
        // Takes the last six characters of the newest log line, so the line with the code must end
        // in it and no other request may log in between.
        return log[^1][^6..];
    }

    protected async Task<JsonNode> Home(Child child) => (await Post($"{School.Api}/api/home_page/", child, [])).Data;

    protected Task<Reply> Upload(Child child, JsonObject preferences) => Post(
        $"{School.Account}/user/data/uploaddata", null, new() { ["user_id"] = child.Id, ["data"] = preferences.ToJsonString() });

    /// <summary>What the school has kept, a text a row.</summary>
    protected List<string> Rows(string sql)
    {
        // Without pooling the file is closed with the connection; a pooled one could keep it open
        // and hinder the deletion of the folder.
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder, "data", "school.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = sql;
        using var reader = command.ExecuteReader();
        var rows = new List<string>();
        // A row of 7, NULL and a becomes "7||a", as NULL turns into an empty text.
        while (reader.Read())
            rows.Add(string.Join('|', Enumerable.Range(0, reader.FieldCount).Select(reader.GetValue)));
        return rows;
    }

    protected async Task<string> Preferences(Child child) =>
        (await Post($"{School.Account}/user/data/getalldata", null, new() { ["user_id"] = child.Id })).Data.ToJsonString();
}
