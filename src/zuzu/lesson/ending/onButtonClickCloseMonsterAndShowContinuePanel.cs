using Stage;

namespace Zuzu;

/// <summary>Sends a monster away and opens the lesson's summary, without selecting it.</summary>
public sealed class onButtonClickCloseMonsterAndShowContinuePanel : OnButtonClick
{
    public SceneObject? monster;

    public override void OnClick()
    {
        if (monster == null)
            return;
        monster.Visible = false;
        if (!LessonEnd.IsInLesson || LessonEnd.Summary is not { } summary)
            return;
        summary.Watched = true;
        ToolKit.GoTo(summary.firstscenename);
    }
}
