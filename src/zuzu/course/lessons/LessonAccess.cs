namespace Zuzu;

/// <summary>Whether the child may have a lesson now, or what holds it back.</summary>
internal enum LessonAccess
{
    Open,

    /// <summary>What comes before it is not learned yet.</summary>
    AfterAnother,

    /// <summary>Its day, or the week of its plan, has not come.</summary>
    AnotherDay,

    /// <summary>The child has had all new lessons of its day.</summary>
    DayIsFull,

    /// <summary>The child has had all new lessons of its week.</summary>
    WeekIsFull,

    /// <summary>The pace that is set for the child leaves this half of the grade out.</summary>
    NotForGrade,

    /// <summary>A teacher has yet to open it, or to make the plan that would.</summary>
    NoPlan,

    /// <summary>It is for those who have signed up.</summary>
    AfterSignUp,
}
