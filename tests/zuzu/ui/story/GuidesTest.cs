using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.UI;

public sealed class GuidesTest : AppTest
{
    [Theory]
    [InlineData("中班", "Gif_RawImage0 Image_YSX")]
    [InlineData("二年级", "Gif_RawImage2 Image_2A")]
    [InlineData("", "")]
    public void TheBookOpensOnTheChildsGradeAndTheBarsFill(string grade, string shown)
    {
        Open("gallery/Guides");
        Global.userInfo.TrueStudyStage = grade;
        WaitFor("Tap/Button/finger");
        Assert.True(Get<Picture>("Tap/Image_maskTip").Enabled);
        Photograph("guides-finger");
        Tap("Tap/Button");
        WaitFor(() => Get<Label>("Steps/Finish/Caption").Opacity == 1);
        Photograph($"guides-book-{grade}");

        var pictures = Get<Picture>("Steps/Book/UI0/Image_1").Object.Children.Skip(1)
            .Concat(Get<BookPageGuideUI>("Steps/Book").Find("UI1")!.Children);
        Assert.Equal(shown, string.Join(' ', pictures.Where(static each => each.Showing).Select(static each => each.Name)));
        Assert.Equal((1, 1), (Get<PictureBook>("Steps/Book/Book/Pages").Spread, Get<Picture>("Steps/Finish/Second/Fill").Amount));
    }
}
