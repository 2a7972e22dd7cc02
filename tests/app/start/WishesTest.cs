using Start;

namespace Tests.App;

public sealed class WishesTest
{
    [Theory]
    [InlineData("--sceen Sum", "there is no option '--sceen'; perhaps '--scene'")]
    [InlineData("--tap", "--tap needs a word behind it")]
    [InlineData("--drag Apple", "--drag needs 2 words behind it")]
    [InlineData("--shape 3:2", "a screen is 4:3, 16:9 or 20:9, not '3:2'")]
    [InlineData("--date 2027-02-30", "'2027-02-30' is no date; write it like \"2027-01-16 10:00\"")]
    [InlineData("--wait long", "--wait takes seconds, not 'long'")]
    public void AMistakeOnTheCommandLineIsNamed(string words, string message) =>
        Assert.Equal(message, Assert.Throws<WishException>(() => new Wishes().Read(words.Split(' '))).Message);
}
