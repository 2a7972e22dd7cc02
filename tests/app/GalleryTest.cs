namespace Tests.App;

public sealed class GalleryTest : AppTest
{
    [Fact]
    public void KeysFillAField()
    {
        Open("gallery/Keypad");
        Tap("Keys/3");
        Assert.Equal("3", Read("Task/Answer/Text"));
        Assert.False(Sees("Task/Answer/Hint"));

        Tap("Keys/1");
        Tap("Keys/7");
        Assert.Equal("31", Read("Task/Answer/Text"));

        Tap("Delete");
        Tap("Delete");
        WaitFor("Task/Answer/Hint");
        Photograph("keypad");
    }
}
