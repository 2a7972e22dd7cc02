using Stage;

namespace Zuzu;

/// <summary>Asks where to go after a lesson's summary or its last challenge.</summary>
public abstract class ContinuePage<T> : EndPage<T> where T : ContinuePage<T>
{
    private const float MusicVolume = 0.6f;

    /// <summary>Says what the buttons do.</summary>
    public Clip question = null!;

    /// <summary>The lesson that has just ended.</summary>
    public CustomWorld customWorld { get; private set; } = null!;

    protected override bool ReplaysChallenge => !LessonEnd.IsFromMainLine;

    /// <summary>Goes on to the next lesson; without one, to the menu.</summary>
    public void OnBtnOkQuitClick()
    {
        Leave();
        LessonEnd.Game.BackGroundAudioVolume = MusicVolume;
        if (!OpenNextLesson())
            LessonEnd.ToMenu();
    }

    public void OnBtnOpenMonsterClick()
    {
        Leave();
        LessonPage.ToChallengeOf(customWorld);
        ToolKit.UM_Event("结束弹窗_挑战课程");
    }

    public void OnBtnOpenMainClick()
    {
        Leave();
        Global.FastOpenWorldIndex = customWorld.number;
        LessonEnd.ToChapter();
        ToolKit.UM_Event("结束弹窗_去主线课程");
    }

    /// <summary>Notes a lesson of the main line as complete, and opens the one after it.</summary>
    protected abstract void Record(CustomWorld lesson);

    /// <summary>False when there is none.</summary>
    protected abstract bool OpenNextLesson();

    protected static void RememberMenu() =>
        Global.setting.lastMenuSceneName = LessonEnd.IsFromMainLine ? "MainPage" : "MonsterHouse";

    protected override void OnCreated()
    {
        base.OnCreated();
        customWorld = LessonEnd.Lesson;
        if (!LessonEnd.IsFromMainLine)
            return;
        Record(customWorld);
        PreferencesFactory.Save();
    }

    protected override void OnShown()
    {
        Scenes.All<Timeline>().ForEach(static story => story.Pause());
        DataManager.Instance.PostUserProgress();
        this.Say(question);
    }
}
