namespace Zuzu;

/// <summary>Lies hidden in a lesson's last scene; shown, it makes way for the panel that asks where to go next.</summary>
public sealed class ContinuePanel : SingleFrameworkWithTemplate<ContinuePanel>, IEndPanel
{
    protected override void OnShown()
    {
        hide();
        LessonEnd.ShowContinuePanel();
    }
}
