using Stage;

namespace Zuzu;

/// <summary>The card of a chapter on the home page: its place, name and picture, and how far the child is in it.</summary>
public abstract class SectionCard : Component
{
    private const int PointsShown = 4;
    private const int StarsWidth = 240;

    /// <summary>The bookmarks of the chapters, in turn.</summary>
    private static readonly string[] Colours = ["orange", "teal", "violet", "coral", "sky", "grass"];

    [Child("Text_Count")] private Label Text_Count = null!;
    [Child("Text_Name")] private Label Text_Name = null!;
    [Child("Text_Title")] private Label Text_Title = null!;
    [Child("Bookmark")] private Picture Bookmark = null!;
    [Child("Stars")] private SceneObject Stars = null!;
    [Child("Star")] private SceneObject Star = null!;
    [Child("ImageMask/RawImage")] private Picture RawImage_Icon = null!;
    [Child("Image_DecBtn")] private Button Image_DecBtn = null!;

    /// <summary>The badge of a chapter whose lessons are all learned, and of one that was begun.</summary>
    [Child("Image_Type3")] protected SceneObject Image_Type3 = null!;
    [Child("Image_Type2")] protected SceneObject Image_Type2 = null!;

    /// <summary>Points at the card.</summary>
    [Child("fingerGuide")] public SceneObject fingerGuide = null!;

    /// <summary>The record of the chapter.</summary>
    public JsonData? zhangjieinfo { get; private set; }

    protected static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    /// <summary>How many lessons there are, and how many of them the child has learned.</summary>
    public static string LearnedText(int lessons, int learned) => learned == 0
        ? $"<color=#9A9A9A>共{lessons}节</color>"
        : $"<color=#9A9A9A>共{lessons}节，已学</color>{learned}<color=#9A9A9A>节</color>";

    /// <summary>Tells what the chapter is about.</summary>
    public void OnDecBtn()
    {
        if (zhangjieinfo is not { } chapter)
            return;
        var panel = Library.Template("Tips/Image_Point").Copy(MainPageUI.Instance.Object);
        panel.Find<Label>("Text_Name")!.Text = chapter.Text("name") + " 章节重点";
        panel.Find<Label>("Text_C1")!.Text = chapter.Text("dec");
        var points = chapter.Text("thinking").Split(',');
        for (var i = 0; i < PointsShown; i++)
        {
            var item = panel.Find($"Point/Image_item{i}")!;
            item.Visible = i < points.Length;
            item.Find<Label>("Text")!.Text = points.ElementAtOrDefault(i) ?? "";
        }
        panel.Find<Button>("Button_Close")!.Clicked.Add(panel.Remove);
    }

    protected override void OnCreated() => Image_DecBtn.Clicked.Add(OnDecBtn);

    /// <summary>Fills the card; one without lessons of its own goes away.</summary>
    /// <returns>How many of its lessons the child has learned.</returns>
    protected int Fill(JsonData chapter, int index, Action ac)
    {
        zhangjieinfo = chapter;
        Course.GetXJLCount(chapter, out var lessons, out var learned, out var spoken, out var practised);
        if (lessons == 0)
            Object.Remove();
        Text_Name.Text = chapter.Text("name");
        Text_Count.Text = learned > 0 ? CountText(lessons, learned, spoken, practised) : LearnedText(lessons, learned);
        ShowStars(lessons, learned);
        Image_Type3.Visible |= learned == lessons;
        Image_Type2.Visible |= learned > 0 && learned < lessons;
        var colour = Colours[index % Colours.Length];
        Bookmark.Art = Library.Art("home/bookmark-" + colour);
        Text_Title.Rim = Values.Ink(colour + "-rim");
        Text_Title.Text = $"第\n{ToolKit.NumberToChinese(index + 1)}\n章\n节";
        ABManager.Instance.LoadHttpImage(Http.PicPrefix, chapter.Text("image"), ShowPicture, Object);
        Get<Button>()!.Clicked.Add(ac);
        return learned;
    }

    protected virtual string CountText(int lessons, int learned, int spoken, int practised) => LearnedText(lessons, learned);

    /// <summary>One for each lesson, for children who cannot read the count.</summary>
    private void ShowStars(int lessons, int learned)
    {
        var size = Math.Min(Star.Size.X, StarsWidth / Math.Max(1, lessons));
        for (var i = 0; i < lessons; i++)
        {
            var star = Star.Copy(Stars);
            star.Size = new(size);
            if (i < learned)
                star.Get<Picture>()!.Art = Library.Art("ui/star");
            star.Visible = true;
        }
    }

    private void ShowPicture(Art? picture)
    {
        RawImage_Icon.Art = picture;
        RawImage_Icon.Opacity = 0;
        RawImage_Icon.FadeTo(1, 0.15);
    }
}
