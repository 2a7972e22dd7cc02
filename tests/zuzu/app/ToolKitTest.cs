/*
 * Pins the results of the tool kit's conversions: dates, Chinese numerals, passwords, versions,
 * names, school stages and random draws. Most tests call a function with plain values; those for
 * dates and versions first create an engine, which supplies the clock or the user's record.
 */
using Stage;
using Zuzu;

namespace Tests.Zuzu;

/// <summary>
/// xUnit doesn't run tests of one collection side by side, which matters because the engine and the
/// user's record are shared by the whole process.
/// </summary>
[Collection("stage")]
public class ToolKitTest
{
    [Theory]
    [InlineData("0", 8, 0)]
    [InlineData("", 8, 0)]
    [InlineData("86400", 8, 86400)]
    [InlineData("1608940800", 8, 1608940800)]
    [InlineData("1608940800", 0, 1608940800 + 8 * 3600)]
    public void Dates_are_those_of_the_market_on_every_device(string seconds, int deviceOffset, int back)
    {
        // The date is eight hours ahead of UTC whatever the device says. The way back uses the
        // device's offset: at 8 it returns the same seconds, at 0 the result is 8 * 3600 = 28800
        // higher.
        using var engine = new Engine(new() { Now = () => new(2020, 12, 26, 9, 0, 0, TimeSpan.FromHours(deviceOffset)) });

        var date = ToolKit.ConvertStringToDateTime(seconds);

        Assert.Equal(DateTime.UnixEpoch.AddSeconds(seconds == "" ? 0 : int.Parse(seconds)).AddHours(8), date);
        Assert.Equal(back, ToolKit.ConvertDateTimeToInt(date));
    }

    /// <summary>
    /// Two characters are set below each other by a line break. Numbers without a label, such as 0
    /// and 33, get that of 1.
    /// </summary>
    [Theory]
    [InlineData(1, "一")]
    [InlineData(10, "十")]
    [InlineData(11, "十\n一")]
    [InlineData(19, "十\n九")]
    [InlineData(20, "二\n十")]
    [InlineData(32, "二\n十")]
    [InlineData(33, "一")]
    [InlineData(0, "一")]
    public void Lesson_numbers_stand_upright(int number, string label) => Assert.Equal(label, ToolKit.NumberToChinese(number));

    /// <summary>
    /// The tens digit is left out for 10 to 19, and a zero at the end isn't written: 11 is "十一", 40
    /// is "四十".
    /// </summary>
    [Theory]
    [InlineData("7", "七")]
    [InlineData("10", "十")]
    [InlineData("11", "十一")]
    [InlineData("20", "二十")]
    [InlineData("35", "三十五")]
    [InlineData("40", "四十")]
    public void Numbers_are_written_in_words(string number, string words) =>
        Assert.Equal(words, ToolKit.GetCountRefundInfoInChanese(number));

    /// <summary>
    /// A blank passes as the fourth kind. "!aB3" has all four kinds and is refused nevertheless, so
    /// the place of the mark counts too.
    /// </summary>
    [Theory]
    [InlineData("aB3!", true)]
    [InlineData("aB3 ", true)]
    [InlineData("!aB3", false)]
    [InlineData("ab3!", false)]
    [InlineData("AB3!", false)]
    [InlineData("aBc!", false)]
    [InlineData("", false)]
    public void A_password_needs_four_kinds_of_characters(string password, bool good) =>
        Assert.Equal(good, ToolKit.ChackPassword(password));

    /// <summary>Guides are for those who signed up with a version that had them. A new child signs up with this app's own version.</summary>
    [Theory]
    [InlineData("", "3.01.76", VersionsCompare.SameVersion)]
    [InlineData("3.02.00", "3.01.76", VersionsCompare.NewVersion)]
    [InlineData("3.02.2", "3.00.25", VersionsCompare.NewVersion)]
    [InlineData("3.1.1", "3.01.76", VersionsCompare.OldVersion)]
    public void Versions_are_compared_by_their_numbers(string recorded, string other, VersionsCompare expected)
    {
        using var engine = new Engine(new());
        // The parts are compared as numbers from the left: 3.02.2 is newer than 3.00.25 because 2
        // > 0 decides before 2 and 25 are looked at, and in 3.1.1 the 1 equals 01, so 1 < 76 makes
        // it older.
        Global.userInfo.AppV = recorded;
        Assert.Equal(expected, ToolKit.CompareAppV(other));
    }

    /// <summary>
    /// A Chinese character takes two places and a digit one, so "张3" takes 2 + 1 = 3. An empty name
    /// passes and takes none.
    /// </summary>
    [Theory]
    [InlineData("张三", true, 4)]
    [InlineData("张3", false, 3)]
    [InlineData("a?", false, 3)]
    [InlineData("", true, 0)]
    public void Names_are_Chinese_and_take_room(string name, bool good, int room) =>
        Assert.Equal((good, room), (ToolKit.ChackName(name), ToolKit.GetStringLength(name)));

    [Theory]
    [InlineData(27, "幼升小", 3, "_Ysx")]
    [InlineData(44, "二年级", 2, "_2aa")]
    [InlineData(1, "一年级", 0, "")]
    public void Stages_are_known_by_number_and_by_name(int priceId, string name, int player, string folder)
    {
        Assert.Equal((name, folder), (ToolKit.GetStageByPId(priceId), ToolKit.GetStage_Folder_Prefix(priceId)));
        Assert.Equal((priceId, player), (ToolKit.GetBookId(name), ToolKit.GetPlayerId(name)));
        // Unknown input falls back to the first grade: an unknown name gives book 1 and player 0,
        // an unknown number gives "一年级".
        Assert.Equal((1, 0, "一年级"), (ToolKit.GetBookId("大班"), ToolKit.GetPlayerId("大班"), ToolKit.GetStageByPId(7)));
    }

    [Fact]
    public void A_pot_gives_every_number_once_before_it_is_filled_again()
    {
        List<int>? pot = null;

        // Both bounds can be drawn, so 3 to 6 makes rounds of four. The first call gets a null pot
        // and fills it by reference. The sequences are lazy: the draws happen while a round is
        // compared, and sorting takes the chance out of their order.
        var rounds = Enumerable.Range(0, 3).Select(_ => Enumerable.Range(0, 4).Select(_ => ToolKit.LimetRandom(ref pot, 3, 6)).Order());

        Assert.All(rounds, round => Assert.Equal([3, 4, 5, 6], round));
    }
}
