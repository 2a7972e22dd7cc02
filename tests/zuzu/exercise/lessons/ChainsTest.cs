using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Parts of two panels with a story between them.</summary>
public sealed class ChainsTest : PartTest
{
    /// <param name="scene">The part.</param>
    /// <param name="first">The turns at the first panel; one is wrong.</param>
    /// <param name="second">Those at the second; one is wrong.</param>
    /// <param name="skips">The story is skipped: first to its rule, then to its end.</param>
    [Theory]
    [InlineData("Queue_Part8_3", "3 4 7 8", "5138 9", false)]
    [InlineData("Queue_Part8_3", "4 3 4 8", "5039 1", true)]
    [InlineData("Pattern_Part7_8", "32 1", "73 6", false)]
    [InlineData("Pattern_Part7_8", "41 3", "64 3", true)]
    public void TheStoryLeadsToTheSecondPanel(string scene, string first, string second, bool skips)
    {
        OpenInLesson(scene);
        Array.ForEach(first.Split(' '), Answer);
        WaitFor("Story");
        Wait(1);
        Assert.False(LevelManager.Instance!.IsPlaying);
        if (skips)
        {
            TapTwice("Story/Skip");
            Wait(0.5);
            Photograph($"{scene}-rule");
            Assert.DoesNotContain(Find("Story").Children, static sign => sign.Get<Appear>() != null && !sign.Visible);
            Assert.True(Get<SoundSource>("Story/Voice") is { IsPlaying: true } voice && voice.Clip!.Name == $"voice/{scene}/rule");
            Tap("Story/Skip");
            Assert.False(Sees("Story"));
        }
        WaitFor(() => !Sees("Story"));
        Assert.Equal(1, Lamps);

        Array.ForEach(second.Split(' '), Answer);

        WaitFor(Dialog);
        Assert.Equal((2, 2, 2), (Lamps, Ends, Mistakes.Length));
    }
}
