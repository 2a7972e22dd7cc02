using Stage;

namespace Zuzu;

/// <content>What a press on the card does: it opens the lesson, or says why not.</content>
public sealed partial class WorldButtonItem
{
    // the lines in AllAudioClip
    private const int DayIsFull = 0;
    private const int WeekIsFull = 1;
    private const int NotForGrade = 2;
    private const int LessonBeforeFirst = 3;
    private const int TooEarly = 4;
    private const int ChapterBeforeFirst = 5;

    private bool isTrial;

    /// <summary>Whether the child may have the lesson now.</summary>
    internal LessonAccess Access => lesson.Access;

    public void BindClickEvent()
    {
        if (curr_class_type == CourseType.OldPackage)
            InitStandardWorldButton();
        else
            InitSystemWorldButton();
    }

    /// <summary>A press does what the card shows, so it goes by how things are now, not then.</summary>
    public void InitSystemWorldButton()
    {
        lesson.UnlockInTurn();
        isComplete = lesson.IsLearned;
        isZJCP = lesson.IsTest;
        if (isZJCP)
            InitTest();
        OnPress(Access switch
        {
            LessonAccess.Open when isZJCP => () => Open(isLearned: false, DataManager.OpensParts),
            LessonAccess.Open => StartLesson,
            LessonAccess.NoPlan => TellPlanIsMissing,
            LessonAccess.DayIsFull => TellDayIsFull,
            LessonAccess.AfterAnother => () => Refuse(isZJCP ? "本章节内容还未学完" : "学习内容未解锁", LessonBeforeFirst),
            _ when isZJCP => () => Refuse("章节测评还未开放", TooEarly),
            _ when CourseType.IsPlanned(curr_class_type) => TellNotYetOpen,
            _ => () => Refuse("本节未到开放时间", TooEarly),
        });
    }

    private void InitTest()
    {
        LastIsCom = lesson.IsChapterLearned;
        if (LastIsCom)
            WorldDataTool.SetWorldIsU(worldnum, true);
        Show("Lock", !LastIsCom);
        Find("Record")!.Scale = Find("Btn_Point")!.Scale = new(0);
    }

    private void OnPress(Action action) => Get<Button>()!.Clicked.Set(action);

    /// <summary>Begins the lesson; false when it is fetched first. A learned one opens anyway.</summary>
    internal bool StartLesson(bool isLearned)
    {
        if (!isLearned && worldDownLoadItem!.FetchIfMissing())
            return false;
        Open(isLearned, DataManager.OpensLesson);
        return true;
    }

    /// <param name="isLearned">Its parts are listed, whatever the kind.</param>
    /// <param name="kind">As <see cref="DataManager.OpensLesson"/>.</param>
    internal void Open(bool isLearned, int kind)
    {
        DataManager.Instance.curr_world_IsFree = isTrial;
        DataManager.Instance.InitGameData(worldnum, curr_worlddata!, Global.userInfo.CurrentClassId, isLearned, kind);
    }

    private void StartLesson() => StartLesson(isComplete);

    private void Refuse(string text, int line)
    {
        ShowTip.Instance.ShowMessageDelayHide(text);
        Speak(line);
    }

    private void Speak(int line) => this.Say(AllAudioClip[line]);
}
