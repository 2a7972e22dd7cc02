namespace Zuzu;

/// <summary>A page after a lesson, with its ways back, to the little teacher, and through the lesson again.</summary>
public abstract class EndPage<T> : SingleFrameworkWithTemplate<T> where T : EndPage<T>
{
    /// <summary>"Again" means the lesson's challenge, if it has one.</summary>
    protected abstract bool ReplaysChallenge { get; }

    public void OnBtnBackOnClick()
    {
        Leave();
        GlobalFunManager.isPartToWorld = true;
        if (!LessonEnd.IsFromMainLine)
            Global.setting.isStayMonsterHouse = true;
        ToolKit.GoTo(LessonEnd.IsFromMainLine ? "MainParts" : "MonsterHouse");
    }

    public void OnBtnGoTea()
    {
        hide();
        Global.IsFastOpenTea = true;
        ToolKit.nextSceneName("MainParts");
    }

    public void OnBtnRebroadcastClick()
    {
        Leave();
        var parts = LessonEnd.Game.Levels;
        LessonEnd.Play(parts.FirstOrDefault(part => part.ismonster && ReplaysChallenge) ?? parts.First());
    }

    protected void Leave()
    {
        hide();
        GameSounds.Tap();
    }
}
