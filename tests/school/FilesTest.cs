using System.Text;
using System.Text.Json.Nodes;

namespace Tests.School;

public sealed class FilesTest : SchoolTest
{
    [Fact]
    public async Task BundlesComeWithAndWithoutTheirMark()
    {
        var address = $"{School.Content}/newreconline/Android/luadata_public";
        Assert.Equal(30_000, (await Http.GetByteArrayAsync(address)).Length);
        Assert.Equal(30_000, (await Http.GetByteArrayAsync($"{address}aaa")).Length);
        Assert.Equal(30_000, (await Http.GetByteArrayAsync($"{School.Pages}/download/newreconline/Android/luadata_public")).Length);
        using var head = await Http.SendAsync(new HttpRequestMessage(HttpMethod.Head, address));
        Assert.Equal(30_000, head.Content.Headers.ContentLength);
        Assert.Equal(404, (await Get($"{address}2aaa")).Status);
    }

    [Theory]
    [InlineData("/../courses.json")]
    [InlineData("/%2e%2e/courses.json")]
    [InlineData("/..%2fcourses.json")]
    [InlineData("/..%5ccourses.json")]
    [InlineData("/newreconline/..%2f..%2fcourses.json")]
    [InlineData("/newreconline//etc/passwd")]
    [InlineData("//etc/passwd")]
    [InlineData("/%00")]
    [InlineData("/..%2f..%2fdata%2fschool.db")]
    public async Task NoPathLeavesItsFolder(string path)
    {
        foreach (var origin in new[] { School.Content, School.Pages })
        {
            var address = new Uri(origin + path, new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true });
            using var response = await Http.GetAsync(address);
            Assert.InRange((int)response.StatusCode, 400, 499);
        }
    }

    [Fact]
    public async Task AnUploadNeedsItsTokenAndComesBackUnderItsName()
    {
        var (one, other) = (await SignUp(), await SignUp());
        var (key, picture) = ($"usericon/1_{one.Id}.jpg", Encoding.UTF8.GetBytes("picture"));
        var token = (string)(await Permit(one, key)).Data["token"]!;
        var rival = (string)(await Permit(other, key)).Data["token"]!;
        Assert.Equal(401, (await Store(token, "usericon/2.jpg", picture)).Status);
        Assert.Equal(200, (await Store(token, key, picture)).Status);
        Assert.Equal(403, (await Store(rival, key, [1])).Status);
        Assert.Equal(picture, await Http.GetByteArrayAsync($"{School.Content}/{key}?imageView2/2/w/1024"));
        Assert.Equal(413, (await Store(token, key, new byte[17 << 20])).Status);

        Assert.Equal(403, (await Permit(other, key)).Status);
        foreach (var name in new[] { "../school.db", "/etc/x.jpg", "usericon/../x.jpg", "usericon/x.html" })
            Assert.Equal(400, (await Permit(one, name)).Status);

        School.Clock.MoveTo(School.Clock.Now.AddHours(2));
        Assert.Equal(401, (await Store(token, key, picture)).Status);
    }

    [Fact]
    public async Task HomeworkCountsOnlyWithTheChildsOwnFiles()
    {
        var child = await SignUp();
        var homework = new JsonObject { ["picUrl"] = "mine.jpg", ["price_id"] = 618, ["world_num"] = 1 };
        Assert.Equal(404, (await Post($"{School.Api}/api/lesson/upload_exercise/", child, homework)).Status);
        var token = (string)(await Permit(child, "BookPicture/mine.jpg")).Data["token"]!;
        await Store(token, "BookPicture/mine.jpg", [1]);
        Assert.Equal(200, (await Post($"{School.Api}/api/lesson/upload_exercise/", child, homework)).Status);
        var practice = (await Post($"{School.Api}/api/lesson/learn_about_practice/", child, [])).Data;
        Assert.Equal((0, 1), ((int)practice["create_len"]!, (int)practice["excl_len"]!));
    }

    private Task<Reply> Permit(Child child, string name) =>
        Post($"{School.Api}/api/upload_token/", child, new() { ["key"] = name });

    private Task<Reply> Store(string token, string name, byte[] file) =>
        PostFile($"{School.Content}/", file, ("token", token), ("key", name));
}
