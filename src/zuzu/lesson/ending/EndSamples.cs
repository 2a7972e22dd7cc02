using Stage;

namespace Zuzu;

/// <summary>Lets the gallery show the pages that end a lesson, for the first one of the child's course. They count as they always do.</summary>
public sealed class EndSamples : Component
{
    [Child("Open")] private SceneObject pages = null!;
    [Child("Enter")] private SceneObject enter = null!;
    [Child("medalPanel")] private SceneObject medal = null!;

    public void Enter() => CardSamples.SignIn();

    public void Result() => NewOverUI.simpleShow();

    public void Award() => NewOverAwarkUI.simpleShow();

    public void Question() => OverPanelUI.simpleShow();

    public void OlderQuestion() => NewContinuePanel.simpleShow();

    /// <summary>The medal lies over the page of the lesson.</summary>
    public void Medal()
    {
        OnePartsPager.simpleShow();
        medal.Visible = true;
    }

    protected override void OnShown() => enter.Visible = !(pages.Visible = LessonEnd.IsInLesson);
}
