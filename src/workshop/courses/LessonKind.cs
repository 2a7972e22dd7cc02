namespace Workshop;

/// <summary>Where a lesson stands, named like its element in a course's file. A course numbers its lessons in this order.</summary>
public enum LessonKind
{
    /// <summary>On the main line.</summary>
    Lesson,

    /// <summary>Behind a door of the monster house.</summary>
    Challenge,

    /// <summary>At the end of a chapter.</summary>
    Test,
}
