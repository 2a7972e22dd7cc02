using Stage;

namespace Zuzu;

// A question from its beginning to its end, and the seconds that are left for it.
public abstract partial class PKA_Role
{
    /// <summary>The questions that it has taken.</summary>
    public int QuestionCount { get; private set; }

    /// <summary>The one that it took last.</summary>
    public PK_OneQuestionInfo NowOnePkQuestionInfo { get; private set; } = new();

    /// <summary>That question still waits for its answer.</summary>
    public bool IsAsking { get; private set; }

    public bool IsCompleteAllQuestion { get; protected set; }

    /// <summary>The seconds that are left.</summary>
    public int nowAnsQuestionTime => Countdown.Value;

    protected bool HasQuestionsLeft => QuestionCount < PKA_GlobalData.list_questions.Count;

    protected bool IsNextLevelHigher =>
        HasQuestionsLeft && PKA_GlobalData.list_questions[QuestionCount].level > NowOnePkQuestionInfo.level;

    /// <summary>The countdown goes on while game time stands still.</summary>
    protected abstract bool CountsRealTime { get; }

    private SecondsLeft Countdown => field ??= new(this, ShowSeconds, TimeFinish_Fun) { OnRealTime = CountsRealTime };

    /// <summary>The questions that lie behind it; all of them once it has taken the last.</summary>
    public int GetRightCount() => HasQuestionsLeft ? Math.Max(0, QuestionCount - 1) : QuestionCount;

    /// <summary>Scores, and is a level faster.</summary>
    public virtual void RoleAnsRight()
    {
        AddScore(NowOnePkQuestionInfo.score);
        if (IsCompleteAllQuestion)
            return;
        SpeedLevel = Math.Min(SpeedLevel + 1, TopSpeed);
        EndQuestion(isInTime: true);
    }

    /// <summary>Is a level slower, unless it is protected. The question stays, and its countdown stands still.</summary>
    /// <param name="listWrongIndexs">The blanks that are wrong.</param>
    public virtual void RoleAnsWrong(List<int>? listWrongIndexs = null)
    {
        if (Counts)
            pkDate.lv_wrongCounts[GameLv - 1]++;
        if (IsCompleteAllQuestion)
            return;
        if (!IsProtected)
        {
            // the state is entered again for the clip of the new speed
            if (SlowDown() && RoleState is PK_RoleStateType.run or PK_RoleStateType.idleRun)
                ChangeState(RoleState);
            SetMaxSpeed(false);
        }
        PauseTimeDown(true);
    }

    /// <summary>The time is up: it is a level slower, protected or not, and goes on.</summary>
    public virtual void TimeFinish_Fun()
    {
        SlowDown();
        pkDate.lv_wrongCounts[GameLv - 1]++;
        SetMaxSpeed(false);
        EndQuestion(isInTime: false);
    }

    /// <summary>Counts the next second down after a while.</summary>
    public void TimeDown(double delay) => Countdown.TickAfter(delay);

    public virtual void TimeKill_Fun() => Countdown.Stop();

    public void PauseTimeDown(bool isPause) => Countdown.Hold(isPause);

    public virtual void PauseAnsQuestion() => PauseTimeDown(true);

    public virtual void ContinueAnsQuestion() => PauseTimeDown(false);

    protected void TakeQuestion() => (NowOnePkQuestionInfo, IsAsking) = (PKA_GlobalData.list_questions[QuestionCount++], true);

    protected void StartCountdown(double firstTickAfter) => Countdown.Start(NowOnePkQuestionInfo.time, firstTickAfter);

    /// <summary>Only the child is shown what is left.</summary>
    protected virtual void ShowSeconds(int seconds)
    {
    }

    /// <summary>What follows a question in this mode.</summary>
    protected abstract void LeaveQuestion(bool isInTime);

    private void EndQuestion(bool isInTime)
    {
        TimeKill_Fun();
        IsAsking = false;
        if (IsProtected)
            dic_skillItems[PKA_SkillItem_2.Id].EndSkill();
        LeaveQuestion(isInTime);
    }

    private bool SlowDown()
    {
        if (SpeedLevel <= 0)
            return false;
        SpeedLevel--;
        return true;
    }
}
