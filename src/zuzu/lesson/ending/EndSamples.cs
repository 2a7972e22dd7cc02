using Stage;

namespace Zuzu;

/// <summary>Lets the gallery show the pages that end the child's first lesson. They count as they always do.</summary>
public sealed class EndSamples : Component
{
    [Child("Open")] private SceneObject pages = null!;
    [Child("Enter")] private SceneObject enter = null!;

    public void Enter() => CardSamples.SignIn();

    public void Result() => NewOverUI.simpleShow();

    public void Award() => NewOverAwarkUI.simpleShow();

    public void Question() => OverPanelUI.simpleShow();

    public void OlderQuestion() => NewContinuePanel.simpleShow();

    public void Medal() => Engine.Start(LayMedalOverLessonPage(), Nimbo_WebRequest.Instance);

    protected override void OnShown() => enter.Visible = !(pages.Visible = LessonEnd.IsInLesson);

    private static IEnumerator<Wait> LayMedalOverLessonPage()
    {
        Scenes.Load("MainParts");
        yield return Wait.Until(static () => Scenes.Active.Name == "MainParts");
        yield return Wait.Frame;
        Library.Template("gallery/Medal").Copy().Name = "Medal";
    }
}
