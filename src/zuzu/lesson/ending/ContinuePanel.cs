namespace Zuzu;

/// <summary>Stands in a lesson's last scene for the panel that asks where to go next: shown, it makes way for that of the course.</summary>
public sealed class ContinuePanel : SingleFrameworkWithTemplate<ContinuePanel>, IEndPanel
{
    protected override void OnShown()
    {
        hide();
        LessonEnd.ShowContinuePanel();
    }
}
