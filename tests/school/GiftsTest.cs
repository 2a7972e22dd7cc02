using School.Areas;

namespace Tests.School;

public sealed class GiftsTest : SchoolTest
{
    private string Gifts => $"{School.Api}/api/gift/gift_view_new/";

    [Fact]
    public async Task TheSchoolChecksGiftPriceAndAddressAndGivesEachOnceADay()
    {
        var (child, other) = (await SignUp(), await SignUp("other"));
        School.Area<Energy>().Earn(child.Id, "prize", 70);
        var (own, foreign) = (await AddressOf(child), await AddressOf(other));
        async Task<int> Exchange(int gift, int type, long address) =>
            (await Post(Gifts, child, new() { ["gift_id"] = gift, ["type"] = type, ["address_id"] = address })).Code;

        foreach (var (gift, type, address) in new[] { (7, 1, own), (1, 0, own), (1, 1, foreign), (3, 1, own), (1, 2, own) })
            Assert.NotEqual(200, await Exchange(gift, type, address));
        Assert.Equal((200, 301), (await Exchange(1, 1, own), await Exchange(1, 1, own)));
        School.Clock.MoveTo(School.Clock.Now.AddDays(1));
        Assert.Equal(200, await Exchange(1, 1, own));
        Assert.Equal((10, 0), School.Area<Energy>().Balance(child.Id));
    }

    [Fact]
    public async Task ThreeInvitationsAMonthEachChildOnceAndNeverOneself()
    {
        var children = new List<Child>();
        for (var i = 0; i < 5; i++)
            children.Add(Child.Of(await LogIn($"1390000000{i}")));
        async Task<int> Invite(int from, int to) => (await Post(
            $"{School.Pages}/data/invitations?user_id={children[from].Id}", null, new() { ["friend"] = $"1390000000{to}" })).Code;

        (int, int, int)[] tries = [(0, 0, 301), (0, 9, 301), (0, 1, 200), (2, 1, 301), (0, 2, 200), (0, 3, 200), (0, 4, 301)];
        foreach (var (from, to, code) in tries)
            Assert.Equal((from, to, code), (from, to, await Invite(from, to)));
        School.Clock.MoveTo(School.Clock.Now.AddMonths(1));
        Assert.Equal(200, await Invite(0, 4));
        Assert.DoesNotContain(children[0].Id, (await Home(children[1])).ToJsonString());
    }

    [Fact]
    public async Task TheCodeOfACardGivesTheCourseToWhoeverProvesTheirPhone()
    {
        const string Phone = "13900000001";
        var (inviter, guest) = (await SignUp(), Child.Of(await LogIn(Phone)));
        async Task<int> Claim(string id, string code) => (await Post(
            $"{School.Pages}/data/invitation/claim?inviteUserId={id}", null, new() { ["mobile"] = Phone, ["code"] = code })).Code;

        Assert.Equal(301, (await Post($"{School.Pages}/data/invitation/accept?user_id={guest.Id}", null, [])).Code);
        Assert.Equal(301, await Claim(inviter.Id, "wrong"));
        Assert.Equal(301, await Claim("1", await CodeFor(Phone)));
        Assert.Equal(200, await Claim(inviter.Id, await CodeFor(Phone)));
        Assert.Equal(702, (int)(await Home(guest))["ai_vip_info"]![0]!["course"]!);
    }

    private async Task<long> AddressOf(Child child) =>
        (long)(await Get($"{School.Api}/api/user_address/", child)).Data[0]!["id"]!;
}
