namespace Zuzu;

/// <summary>Asks where to go after a lesson, in every course but the older packages.</summary>
public sealed class OverPanelUI : ContinuePage<OverPanelUI>
{
    private static WorldGameItemManager Lessons => LessonEnd.Game.Worlds;

    protected override void Record(CustomWorld lesson)
    {
        lesson.Completed = true;
        Lessons.GetNextItem()?.IsUnlocked = true;
    }

    protected override bool OpenNextLesson()
    {
        var next = Lessons.GetNextItem();
        next?.IsUnlocked = true;
        if (next != null && GlobalFunManager.CantPartToWorld)
            next = NextOfSection();
        if (next != null && !LessonEnd.IsFromMainLine)
            next = Lessons.FirstOrDefault(lesson => lesson.number > customWorld.number && lesson.HaveMonster());
        if (next?.Levels?.FirstOrDefault(static part => LessonEnd.IsFromMainLine || part.ismonster) is not { } first)
            return false;
        LessonEnd.Game.Levels = next.Levels;
        Lessons.Selected = next;
        RememberMenu();
        if (LessonEnd.IsFromMainLine)
            GlobalFunManager.isPartToWorld = true;
        LessonEnd.Play(first);
        return true;
    }

    private World? NextOfSection()
    {
        var section = HomeCourseDataManger.Instance.SeleScetionWorldIds;
        var place = section.IndexOf(customWorld.number);
        return place < 0 || place == section.Count - 1 ? null : Lessons.GetItem(section[place + 1]);
    }
}
