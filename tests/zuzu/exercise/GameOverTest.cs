using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class GameOverTest
{
    [Theory]
    [InlineData(12, 60.9, 60, 0, 12)]
    [InlineData(12, 61, 60, 0, 11)]
    [InlineData(12, 100, 60, 3, 7)]
    [InlineData(12, 1000, 60, 0, 10)]
    [InlineData(12, 5, 1, 0, 10)]
    [InlineData(4, 1000, 60, 0, 3)]
    public void SlownessAndMistakesCostPoints(int target, double played, double given, int lost, int points) =>
        Assert.Equal(points, GameOver.Points(target, played, given, lost));
}
