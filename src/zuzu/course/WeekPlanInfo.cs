namespace Zuzu;

/// <summary>A week of the plan of a course. Its times are Unix seconds.</summary>
public class WeekPlanInfo
{
    /// <summary>Its place in the plan, from 0.</summary>
    public int index { get; set; }

    public int week_start;
    public int week_end;
    public bool is_finish;
    public bool has_small_red_flower;

    /// <summary>Its challenges in the monster house.</summary>
    public JsonData? gsw_data;

    public CourseInfo[] courseInfos = [];
}
