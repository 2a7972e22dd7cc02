using Stage;

namespace Zuzu;

/// <summary>Introduces the practice book: it comes, opens, and shows what is in it for the child's grade.</summary>
public sealed class BookPageGuideUI : SingleFrameworkWithTemplate<BookPageGuideUI>
{
    private const double FadeSeconds = 0.3, TurnSeconds = 1.3;

    [Child("UI0")] private SceneObject contents = null!;

    /// <summary>Fades in with the nearest group around it.</summary>
    [Stored(Required = true)]
    public PictureBook FlipBook { get; set; } = null!;

    protected override void OnFirstFrame()
    {
        Engine.Start(Open());
        var (picture, caption) = Global.userInfo.TrueStudyStage switch
        {
            "小班" or "中班" or "大班" => (0, "YSX"),
            "一年级" => (1, "1A"),
            "二年级" => (2, "2A"),
            _ => (-1, ""),
        };
        Find($"UI0/Image_1/Gif_RawImage{picture}")?.Visible = true;
        Find($"UI1/Image_{caption}")?.Visible = true;
    }

    private IEnumerator<Wait> Open()
    {
        FlipBook.Object.Above<Group>()?.FadeTo(1, FadeSeconds); yield return Wait.Seconds(FadeSeconds);
        FlipBook.TurnPage(); yield return Wait.Seconds(TurnSeconds);
        contents.Visible = true;
    }
}
