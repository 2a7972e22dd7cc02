namespace Zuzu;

/// <summary>A lesson of a week of the plan, by its number in the course, and what the child has done of it.</summary>
public readonly record struct CourseInfo(int index, string name, bool is_learned, bool is_speak, bool is_exercise, bool report_read);
