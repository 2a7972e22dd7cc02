using Stage;

namespace Zuzu;

/// <summary>Makes the child's course the current one again, and tells the home page to show it.</summary>
public sealed class ClassMenuUI : Component
{
    /// <summary>Gets the lessons of the chosen course and its number in the catalogue.</summary>
    public Action<JsonData?, int>? OnClassBtn;

    public void InitTopClassMenu(Action<JsonData?, int> classBtn)
    {
        OnClassBtn = classBtn;
        InitTopClassMenu();
    }

    public void InitTopClassMenu()
    {
        var course = HomeCourseDataManger.Instance;
        var current = Global.userInfo.CurrentClassId;
        IEnumerable<JsonData> packages = [.. course.Get_ai_vip_info()?.Items ?? [], .. course.Get_new_vip_info()?.Items ?? []];
        if (packages.FirstOrDefault(package => package.Int("course") == current) is { } mine)
            course.SetCurrClassInit(mine.Int("type"), mine, true, () => OnClassBtn!(mine["each_info"]["lessons_info"], mine.Int("each")));
        else if (course.Get_old_vip_info()?.Items.FirstOrDefault(package => package.Int("id") == current) is { } old)
            course.SetCurrClassInit(2, old, true, () => OnClassBtn!(old, course.GetOldVipCourseId(old.Text("package_name"))));
        else if (course.free_course is { } free)
        {
            course.SetCurrClassInit(3, free, false, null);
            OnClassBtn!(free, free.Int("id"));
        }
    }
}
