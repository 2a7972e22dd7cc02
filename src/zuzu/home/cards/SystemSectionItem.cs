using Stage;

namespace Zuzu;

/// <summary>The card of a chapter in a course with a timetable.</summary>
public sealed class SystemSectionItem : SectionCard
{
    [Child("Image_Type1")] private SceneObject Image_Type1 = null!;
    [Child("Image_CXX")] private SceneObject Image_CXX = null!;

    /// <inheritdoc cref="SectionItem.InitData"/>
    /// <param name="iscurropen">The chapter is opening now: some of its lessons are open, others not yet.</param>
    public void InitData(JsonData jd, int index, bool iscurropen, Action ac)
    {
        var learned = Fill(jd, index, ac);
        if (iscurropen)
        {
            Image_Type1.Visible = false;
            Image_Type2.Visible &= learned > 0;
        }
        if (index == 0 && Course.curr_class_type == CourseType.Planned)
            Image_CXX.Visible = Course.HaveItemCourse(Course.curr_class_info!.Text("course")) != null;
    }

    protected override string CountText(int lessons, int learned, int spoken, int practised) => !Course.is_OneParts
        ? base.CountText(lessons, learned, spoken, practised)
        : $"<color=#9A9A9A>共{lessons}节，学</color>{learned}<color=#9A9A9A>/讲</color>{spoken}<color=#9A9A9A>/练</color>{practised}";
}
