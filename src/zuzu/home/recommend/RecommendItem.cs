using Stage;

namespace Zuzu;

/// <summary>The card of a course in the catalogue; a tap makes it the child's current one.</summary>
public sealed class RecommendItem : Component
{
    private static readonly Dictionary<string, string> StageLabels = new()
    {
        ["幼升小"] = "基础",
        ["一年级"] = "1年级",
        ["二年级"] = "2年级",
        ["三年级"] = "3年级",
        ["四年级"] = "4年级",
        ["五年级"] = "5年级",
        ["六年级"] = "6年级",
    };

    /// <summary>Lighter courses stand first.</summary>
    public int weight;

    [Child("Text_Dec")] private Label Text_Dec = null!;
    [Child("Text_Stage")] private Label Text_Stage = null!;
    [Child("RawImage_Name")] private Picture RawImage_Name = null!;
    [Child("ImageMask/RawImage")] private Picture RawImage = null!;
    [Child("Image_BG0")] private SceneObject Image_BG0 = null!;
    [Child("Image_BG1")] private SceneObject Image_BG1 = null!;
    [Child("ActivityCorner")] private Picture corner = null!;
    [Child("ActivityMask/ActivityRaw")] private Picture decoration = null!;

    private Button? Button_study;

    private static HomeCourseDataManger Courses => HomeCourseDataManger.Instance;

    public static int WeightOf(JsonData entry) => entry["lessons_info"].Int("weight");

    /// <summary>Looks for the study button, which a card need not have.</summary>
    public void BindEvent() => Button_study = Object.Find<Button>("Button_study");

    /// <param name="thisjd">The course as it stands in the catalogue.</param>
    /// <param name="faststudy">Shows the course once it has been chosen.</param>
    public void SetItemData(JsonData thisjd, Action? faststudy)
    {
        BindEvent();
        var lessons = thisjd["lessons_info"];
        var style = Courses.user_type == 0 || Courses.haveOldClass ? "old_" : "";
        var isLight = lessons.Int("type") == CourseType.Planned && thisjd.Get("ai_lessons")?.Text("operate_type") == "1";
        weight = WeightOf(thisjd);
        Image_BG0.Visible = lessons.Int("type") == CourseType.TrialClass;
        Image_BG1.Visible = !Image_BG0.Visible;
        Text_Stage.Text = StageLabels.GetValueOrDefault(thisjd.Text("stage"), Text_Stage.Text);
        Text_Dec.Text = lessons.Text(isLight ? "light_lesson_describe" : style + "describe");
        CardPicture.Load(RawImage_Name, lessons.Text(isLight ? "light_lesson_image" : style + "name_image"));
        ABManager.Instance.LoadHttpImage(Http.PicPrefix, lessons.Text(style + "image"), ShowCover, Object);
        Get<Button>()!.Clicked.Set(() => Study(thisjd, faststudy));
        Button_study?.Object.Visible = true;
        Button_study?.Clicked.Set(() => Study(thisjd, faststudy));
        InitActivityUI();
    }

    /// <summary>Decorates the card while an activity runs.</summary>
    public void InitActivityUI()
    {
        if (Courses.activity_pop_up_info?.Items.FirstOrDefault()?.Get("user_activity_pop_up") is not { } activity)
            return;
        CardPicture.Load(corner, activity.Text("activity_right_cor_image"));
        ABManager.Instance.LoadHttpImage(Http.PicPrefix, activity.Text("activity_lesson_cover_decoration_image"), picture =>
        {
            decoration.Art = picture;
            decoration.Object.Parent!.Visible = picture != null;
        }, Object);
    }

    /// <summary>An older course goes by the child's own package, and stays closed without one.</summary>
    private static void Study(JsonData entry, Action? then)
    {
        var package = entry.Text("package_name");
        if ((package == "" ? entry["lessons_info"] : Courses.GetOldClassData(package)) is not { } lessons)
            return;
        Global.userInfo.CurrentClassId = lessons.Int("id");
        then?.Invoke();
    }

    private void ShowCover(Art? cover)
    {
        RawImage.Art = cover;
        RawImage.Object.Visible = cover != null;
        RawImage.Get<ImageZoom>()!.ReSize();
    }
}
