using System.Text.Json.Nodes;

namespace Tests.School;

/// <summary>What parents ask of the school: ways to log in, addresses, feedback.</summary>
public sealed class ParentsTest : SchoolTest
{
    private const string Phone = "13800000001", Other = "13800000002";

    [Theory]
    [InlineData(Phone, true, 200)]
    [InlineData(Phone, false, 301)]
    [InlineData(Other, true, 301)]
    [InlineData("10000000004", true, 301)]
    public async Task OnlyAFreeNumberWithItsCodeIsBound(string phone, bool hasCode, int code)
    {
        var (child, other) = (await SignUp(), Child.Of(await LogIn(Other)));
        var sent = await CodeFor(phone);
        var reply = await Ask("/login/index/mobilelogin", child, new() { ["mobile"] = phone, ["code"] = hasCode ? sent : "x" });

        Assert.Equal((code, code == 200), (reply.Code, reply.Message == ""));
        Assert.Equal((code == 200 ? phone : "", Other), (await Field(child, "phone"), await Field(other, "phone")));
        Assert.Equal(2, Rows("select id from users").Count);
    }

    [Fact]
    public async Task TheLastWayToLogInStays()
    {
        var child = Child.Of(await LogIn(Phone));
        async Task<int> Unbind(string code) =>
            (await Ask("/user/index/mobileunbind", child, new() { ["mobile"] = Phone, ["code"] = code })).Code;
        async Task<int> Bind(Child who, string openid) =>
            (await Ask("/api/wx_user_binding/", who, new() { ["openid"] = openid, ["unionid"] = "u1" })).Code;

        Assert.Equal(301, await Unbind(await CodeFor(Phone)));
        Assert.Equal(301, await Bind(child, "true"));
        ConfirmWeChat = static (openid, _) => openid == "true";
        await Restart();
        Assert.Equal((301, 200, 301),
            (await Bind(child, "made up"), await Bind(child, "true"), await Bind(await SignUp(), "true")));
        Assert.Equal((301, 200), (await Unbind("x"), await Unbind(await CodeFor(Phone))));
        Assert.Equal(301, (await Ask("/user/index/wechatunbind", child, [])).Code);
        Assert.Equal(("", "u1"), (await Field(child, "phone"), await Field(child, "unionid")));
    }

    [Fact]
    public async Task AddressesAreTheChildsOwnAndChangeOnlyInWhatIsSent()
    {
        var (child, stranger) = (await SignUp(), await SignUp());
        var added = await Write(child, new() { ["user_name"] = "小明", ["phone"] = Phone, ["address"] = "彩虹路1号", ["switch"] = 1 });
        Assert.Equal($"小明|{Phone}|彩虹路1号|1 宝贝||在家里领取，不用寄送|0", Brief(added));
        var (own, first) = ($"{added.Data["user_address_all"]![0]!["id"]}", $"{added.Data["user_address_all"]![1]!["id"]}");

        Assert.Equal(404, (await Write(stranger, new() { ["id"] = own, ["is_delete"] = "1" })).Status);
        Assert.Equal(401, (await Get($"{School.Api}/api/user_address/?is_all=1&user_id={child.Id}", stranger)).Status);
        Assert.Equal(400, (await Write(child, new() { ["id"] = own, ["address"] = new string('路', 201) })).Status);
        await Write(child, new() { ["id"] = first, ["is_delete"] = "1" });
        Assert.Equal($"小明|{Phone}|彩虹路2号|1", Brief(await Write(child, new() { ["id"] = own, ["address"] = "彩虹路2号" })));

        for (var count = 2; count <= 21; count++)
            foreach (var _ in new[] { "in vain", "again" }) // the first reply may be lost
                Assert.Equal(count <= 20 ? 200 : 301, (await Write(child, new() { ["user_name"] = "小红", ["address"] = $"{count}号" })).Code);

        static string Brief(Reply reply) => string.Join(' ', reply.Data["user_address_all"]!.AsArray()
            .Select(static record => $"{record!["user_name"]}|{record["phone"]}|{record["address"]}|{record["switch"]}"));
    }

    [Fact]
    public async Task FeedbackIsADatedLineThatNamesNobody()
    {
        var child = await SignUp();
        async Task<int> Say(string id, string content) =>
            (await Post($"{School.Account}/user/index/feedback", null, new() { ["id"] = id, ["content"] = content })).Code;

        Assert.Equal((200, 301, 404), (await Say(child.Id, "很好\n玩"), await Say(child.Id, new('长', 2001)), await Say("7", "喂")));
        Assert.Equal(["2027-03-02 10:00  很好 玩"], File.ReadAllLines(Path.Combine(School.Options.DataFolder, "feedback.txt")));
    }

    private Task<Reply> Write(Child child, JsonObject fields) => Post($"{School.Api}/api/user_address/", child, fields);

    private Task<Reply> Ask(string path, Child child, JsonObject fields)
    {
        (fields["id"], fields["device_id"]) = (child.Id, "tablet");
        return Post(School.Api + path, child, fields);
    }

    private async Task<string> Field(Child child, string name) =>
        (string)(await Get($"{School.Api}/api/users/{child.Id}/", child)).Data[name]!;
}
