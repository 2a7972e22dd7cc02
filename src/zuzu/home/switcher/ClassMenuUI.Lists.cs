using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>The lists of the panel: the child's own courses first, then those that it could have as well.</content>
public sealed partial class ClassMenuUI
{
    private const string Preschool = "27";

    // the child's own courses
    public List<JsonData> ai_vip_info_list = [];
    public List<JsonData> new_vip_info_list = [];
    public List<JsonData> old_vip_info_list = [];

    // what the catalogue offers beside them
    public List<JsonData> ai_class_infos = [];
    public List<JsonData> new_class_infos = [];
    public List<JsonData> old_class_infos = [];

    [Child("Menu/double_multiple/ScrollView_New")] private SceneObject ScrollView_New = null!;
    [Child("Menu/double_multiple/ScrollView_Old")] private SceneObject ScrollView_Old = null!;
    [Child("Menu/double_multiple/Image_Btn_S1")] private SceneObject Image_Btn_S1 = null!;
    [Child("Menu/double_multiple/Image_Btn_S2")] private SceneObject Image_Btn_S2 = null!;
    [Child("Menu/double_multiple/Image_Btn_D1")] private Button Image_Btn_D1 = null!;
    [Child("Menu/double_multiple/Image_Btn_D2")] private Button Image_Btn_D2 = null!;

    /// <summary>These users see their own courses only, in one list.</summary>
    private static bool HasOwnCoursesOnly => ZuzuApp.Settings.PackagesOnlyUserIds.Contains(Global.userInfo.UID);

    public void OnImage_Btn_S1() => ShowList(isNew: true);

    public void OnImage_Btn_S2() => ShowList(isNew: false);

    protected override void OnCreated()
    {
        Image_Btn_D1.Clicked.Add(OnImage_Btn_S1);
        Image_Btn_D2.Clicked.Add(OnImage_Btn_S2);
    }

    private void TakeCourses()
    {
        var plans = Of(Course.Get_ai_vip_info()).Where(static package => package.Int("type") != CourseType.PlannedAgain);
        ai_vip_info_list = ByWeight(plans, OfPackage);
        new_vip_info_list = ByWeight(Of(Course.Get_new_vip_info()), OfPackage);
        old_vip_info_list = ByWeight(Of(Course.Get_old_vip_info()), static package => package);
        ai_class_infos = Offered(Course.Get_ai_class_infos());
        new_class_infos = Offered(Course.Get_new_class_infos());
        old_class_infos = Offered(Course.Get_old_class_infos());
        Curr_Top_Class_Menu = Course.haveOldClass || new_vip_info_list.Exists(IsOldVersion) ? double_multiple : single_New_multiple;

        static IEnumerable<JsonData> Of(JsonData? packages) => packages?.Items ?? [];
        static JsonData OfPackage(JsonData package) => package["each_info"]["lessons_info"];
        static List<JsonData> Offered(List<JsonData> courses) => HasOwnCoursesOnly ? [] : ByWeight(courses, static course => course["lessons_info"]);
    }

    private static List<JsonData> ByWeight(IEnumerable<JsonData> courses, Func<JsonData, JsonData> lessonsOf) =>
        [.. courses.OrderBy(course => lessonsOf(course).Int("weight"))];

    private List<CourseEntry> Entries() =>
    [
        .. Course.free_course is { } free ? [new CourseEntry(free, CourseType.Free, IsOwned: true)] : Array.Empty<CourseEntry>(),
        .. ai_vip_info_list.Concat(new_vip_info_list).Select(static package => new CourseEntry(package, package.Int("type"), IsOwned: true)),
        .. old_vip_info_list.Select(static package => new CourseEntry(package, CourseType.OldPackage, IsOwned: true)),
        .. ai_class_infos.Concat(new_class_infos).Select(static course => new CourseEntry(course, course.Int("type"), IsOwned: false)),
        .. old_class_infos.Select(static course => new CourseEntry(course, CourseType.OldPackage, IsOwned: false)),
    ];

    /// <summary>The course that was chosen before, or the one that a child of its grade begins with.</summary>
    private CourseEntry? FindCurrent(List<CourseEntry> courses)
    {
        var chosen = courses.FindLast(static course => course.Lessons.Int("id") == Global.userInfo.CurrentClassId);
        if (HasTwoLists || (chosen != null && Global.userInfo.FirstStudyStage != ""))
            return chosen;
        return courses.FindLast(IsFirstCourse) ?? chosen;
    }

    /// <summary>A child whose grade is not known yet begins with the main course before school.</summary>
    private bool IsFirstCourse(CourseEntry course)
    {
        var price = course.Lessons.Text("price_id");
        if (course.IsOwned || !Course.Is_grade_main_course(course.Record.Text("id"), price))
            return false;
        return Global.userInfo.FirstStudyStage == ""
            ? price == Preschool && !course.IsOldStyle
            : new_vip_info_list.Count == 0
                && (course.Type != CourseType.Planned || (ai_vip_info_list.Count == 0 && Global.userInfo.CurrentClassId == -1));
    }

    private void Fill(List<CourseEntry> courses, CourseEntry? current)
    {
        var panel = Curr_Top_Class_Menu!;
        var news = panel.Find("ScrollView_New/Viewport/Content")!;
        var olds = panel.Find("ScrollView_Old/Viewport/Content") ?? news;
        ToolKit.DestroyImmediateAllChild(news);
        ToolKit.DestroyImmediateAllChild(olds);
        foreach (var course in courses.OrderBy(PlaceOf))
            AddItem(course, IsListedAsOld(course) ? olds : news, course == current);
        Centre(news);
        Centre(olds);
        if (HasTwoLists)
            SetUpTabs(isAlone: news.Children.Count == 0);
    }

    /// <summary>A few cards stand in the middle of their list.</summary>
    private static void Centre(SceneObject list)
    {
        var row = list.Need<Row>();
        var width = list.Children.Sum(card => card.Size.X + row.Spacing.X) - row.Spacing.X;
        row.Left = Math.Max(row.Right, (list.Parent!.Extent.X - width) / 2);
    }

    private void SetUpTabs(bool isAlone)
    {
        Image_Btn_S1.At = Image_Btn_S1.At with { X = isAlone ? 0 : Image_Btn_D1.Object.At.X };
        Image_Btn_S1.Find<Label>("Text (2)")!.Text = isAlone ? "全部思维训练" : "新课程";
        Image_Btn_D1.Object.Visible = Image_Btn_D2.Object.Visible = !isAlone;
        ShowList(isNew: !isAlone);
    }

    private void AddItem(CourseEntry course, SceneObject list, bool isCurrent)
    {
        var isOldOffer = HasTwoLists && course is { IsOldStyle: true, IsOwned: false };
        var item = Curr_Top_Class_Menu!.Find("ToggleItem")!.Copy(list);
        item.Name = PlaceOf(course).ToString(CultureInfo.InvariantCulture);
        item.Find("Image_Type1")!.Visible = !course.IsOldStyle;
        item.Find("Image_Type2")!.Visible = course.IsOldStyle || (course.Type == CourseType.Unscheduled && !HasTwoLists);
        item.Find("Image")!.Visible = isOldOffer && Course.IsSunflower(course.Record.Text("package_name"));
        item.Get<Toggle>()!.IsOn = isCurrent;
        var tool = item.Get<MainToggleTool>()!;
        tool.Cover = course.Lessons.Text("image");
        tool.SetLabel(isOldOffer ? course.Record.Text("name") : course.Name, () => MakeCurrent(course, CloseTopMeum));
        item.Visible = true;
    }

    /// <summary>Where a course stands in its list.</summary>
    private int PlaceOf(CourseEntry course) =>
        !HasTwoLists && new_vip_info_list.IndexOf(course.Record) is >= 0 and var place ? place : course.Weight;

    private bool IsListedAsOld(CourseEntry course) => HasOwnCoursesOnly || course.IsOldStyle
        || (course is { IsOwned: true, IsFree: false }
            && (course.Type == CourseType.Unscheduled || (course.Type != CourseType.Planned && IsOldVersion(course.Record))));

    private static bool IsOldVersion(JsonData package) => package["each_info"].Text("version_min") == "";

    /// <summary>Shows the list of newer or of older courses; where all are in one, its tab stays as it is.</summary>
    private void ShowList(bool isNew)
    {
        var isAlone = !Image_Btn_D1.Object.Visible;
        ScrollView_New.Scale = new(isNew && !isAlone ? 1 : 0);
        ScrollView_Old.Scale = new(isNew && !isAlone ? 0 : 1);
        Image_Btn_S1.Visible = isNew || isAlone;
        Image_Btn_S2.Visible = !isNew && !isAlone;
    }
}
