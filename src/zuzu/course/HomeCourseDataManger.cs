namespace Zuzu;

/// <summary>The catalogue of courses, and how far the child is in its own.</summary>
public partial class HomeCourseDataManger : SingleFramework<HomeCourseDataManger>
{
    /// <summary>The study stage of the current course: 27, 1 or 44.</summary>
    public int curr_price_id = 1;

    /// <summary>The kind of the current course; 2 is an older package, -999 none yet.</summary>
    public int curr_class_type { get; private set; } = -999;
}
