using Zuzu;

namespace Tests.App;

public sealed class NumberVoiceTest : AppTest
{
    /// <summary>These numbers need every word that there is, and one that is missing is an error.</summary>
    [Fact]
    public void NumbersAreReadToTheirEndWhileTheGameStandsStill()
    {
        Open("gallery/Keypad");
        Visit.App.Engine.Clock.Scale = 0;
        var read = new List<int>();
        int[] numbers = [.. Enumerable.Range(1, 9).Select(static digit => digit * 1111), 10500];

        foreach (var number in numbers.Append(12))
            ToolKit.ReadNumber(number, () => read.Add(number));
        DataManager.Instance.StopReadNumber_New();
        Assert.Empty(read);
        Wait(10);

        Assert.Equal(numbers, read.Order());
    }
}
