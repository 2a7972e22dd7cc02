using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class SeveralTest : AppTest
{
    [Theory]
    [InlineData(60, "5 2")]
    [InlineData(0, "7")]
    public void EachPictureHasAPlaceOfItsOwn(float stepDown, string rows)
    {
        Open("gallery/Keypad");
        var pictures = Scenes.Enter(new("Apples"), null).Add<Several>(apples =>
            (apples.Art, apples.Count, apples.Each, apples.Step) = (Art.Blank(), 7, new(50), new(60, stepDown))).Object.Children;
        Assert.Equal(7, pictures.Select(static picture => picture.At).Distinct().Count());
        Assert.Equal(rows, string.Join(' ', pictures.GroupBy(static picture => picture.At.Y).Select(static row => row.Count())));
    }
}
