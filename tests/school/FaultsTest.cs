using System.Net;
using School;

namespace Tests.School;

public sealed class FaultsTest : SchoolTest
{
    [Fact]
    public async Task AnyPathCanAnswerWrongly()
    {
        School.Faults["/api/get_time/"] = new Fault { Status = 500, Body = "nonsense" };
        using var response = await Http.GetAsync($"{School.Api}/api/get_time/");
        Assert.Equal(HttpStatusCode.InternalServerError, response.StatusCode);
        Assert.Equal("nonsense", await response.Content.ReadAsStringAsync());

        Assert.Equal(200, (await Get($"{School.Api}/api/get_all_word/")).Status);
        School.Faults["/api/get_time/"] = null;
        Assert.Equal(200, (await Get($"{School.Api}/api/get_time/")).Status);
    }

    [Fact]
    public async Task ADownloadCanBreakInTheMiddle()
    {
        School.Faults["/newreconline/*"] = new Fault { CutAfter = 1000 };
        using var body = await Http.GetStreamAsync($"{School.Content}/newreconline/Android/luadata_public");
        var bytes = new byte[30_000];
        Assert.Equal(1000, await body.ReadAtLeastAsync(bytes, 1000, throwOnEndOfStream: false));
        await Assert.ThrowsAnyAsync<IOException>(async () => await body.ReadExactlyAsync(bytes));
    }

    [Fact]
    public async Task ARequestWaitsUntilItsFaultIsGone()
    {
        School.Faults["*"] = new Fault { Wait = Timeout.InfiniteTimeSpan };
        var waiting = Get($"{School.Api}/api/get_time/");
        Assert.NotSame(waiting, await Task.WhenAny(waiting, Task.Delay(100)));
        School.Faults.Clear();
        Assert.Equal(200, (await waiting).Status);
    }
}
