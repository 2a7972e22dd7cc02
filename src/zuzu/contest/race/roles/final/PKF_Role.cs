using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A racer of the final: runs to its place on a platform, answers, and dives through to the next.</summary>
public abstract class PKF_Role : PKA_Role
{
    private const int FirstOrder = 10;
    private const double FirstTickAfter = 1.2, jumpTime = 0.35, InsideSeconds = 0.3, BurstSeconds = 1.5;

    private static readonly Vector2 intoEnvelope = new(0, 0.5f);
    private static readonly SKColor ownInk = new(255, 235, 4);

    /// <summary>Which of the three rows it lands and takes off in, from the back.</summary>
    private int row;

    private bool isBeginTime, isRiseLv;
    private Motion? running;

    public override float DefaultSpeed => 4.6f;

    /// <summary>Its seat.</summary>
    public int PathIndex { get; private set; }

    /// <summary>The platform of its question, or that of the end.</summary>
    public PKF_cubeItem NowCubeItem { get; private set; } = null!;

    /// <summary>It has left the last question's platform too: only then has it won when it arrives.</summary>
    public bool IsOnLastPlatform => NowCubeItem is { IsEndCube: true };

    protected override bool CountsRealTime => false;

    public override void InitInfo(int num, PK_ModelHero hero)
    {
        base.InitInfo(num, hero);
        (PathIndex, row) = (num, num switch { 0 or 4 or 5 or 6 => 1, 1 or 2 or 3 => 0, _ => 2 });
        Object.Order = FirstOrder + 2 * row + (IsPlayer ? 1 : 0);
        Look.Introduce(hero.hero_name, IsPlayer, IsPlayer ? ownInk : SKColors.White);
        Find("HeadTip/ImageTips/Other")!.Visible = false;
    }

    /// <summary>Takes the next question with its platform; behind the last, the platform of the end.</summary>
    public virtual void CreateNextQuestion(bool isBeginTime)
    {
        NowCubeItem = PKF_GlobalData.list_pkfCubeItem[QuestionCount];
        if (HasQuestionsLeft)
            TakeQuestion();
        if (isBeginTime)
            BeginTimeDown();
    }

    /// <summary>Starts the countdown of a question that is still open, once.</summary>
    public void BeginTimeDown()
    {
        if (isBeginTime || !IsAsking)
            return;
        isBeginTime = true;
        StartCountdown(FirstTickAfter);
    }

    public void SetValueOnEndQuestion() => IsCompleteAllQuestion = !HasQuestionsLeft;

    /// <summary>Sets off for the next platform.</summary>
    public void NowQuestionOver()
    {
        isBeginTime = false;
        if (IsNextLevelHigher)
            QuestionLevelUP();
        ChangeState(PK_RoleStateType.jump);
    }

    public void QuestionLevelUP()
    {
        TimeKill_Fun();
        isRiseLv |= RaiseLevel();
    }

    /// <summary>Changes its form, if it has gone up a level.</summary>
    public void RoleChangeRiseLv()
    {
        if (!isRiseLv)
            return;
        isRiseLv = false;
        ShowFigure();
        if (IsPlayer)
            SayForm();
    }

    public void ShowRiseFx()
    {
        PlayChangeFxs();
        foreach (var effect in ChangeFxs)
            this.Later(BurstSeconds, () => effect.Object.Visible = false);
    }

    /// <summary>Runs to its place on the platform, at the speed that it has now.</summary>
    public void RoleRun(Action? action_1)
    {
        BreakRun();
        running = RunTo(NowCubeItem.list_EndPos[PathIndex]).Then(() => action_1?.Invoke());
    }

    /// <summary>True also while a run is paused.</summary>
    public bool GetIsCompleteMoveToTar() => running is not { Playing: true };

    public void PauseRun() => running?.Pause();

    public void ContinueRun() => running?.Resume();

    public void BreakRun() => running?.Kill();

    /// <summary>Runs up, dives into the envelope, and comes out on the platform that it has by then.</summary>
    /// <param name="action_0">Called when it takes off.</param>
    /// <param name="action_1">Called when it is inside.</param>
    /// <param name="action_2">Called when it has landed.</param>
    public void RoleJump(Action? action_0, Action? action_1, Action? action_2)
    {
        RunTo(NowCubeItem.list_JumpPos[row]).Then(() =>
        {
            action_0?.Invoke();
            Object.MoveWorldTo(NowCubeItem.EnterEffectTrans.WorldAt + intoEnvelope, jumpTime).Ease(Easing.Linear).Then(Vanish);
        });

        void Vanish()
        {
            RoleRenderer.Enabled = false;
            NowCubeItem.ShowEnterEffect();
            action_1?.Invoke();
            this.Later(InsideSeconds, Land);
        }

        void Land()
        {
            Object.WorldAt = NowCubeItem.list_BeginPos[row].WorldAt;
            ShowRiseFx();
            RoleRenderer.Enabled = true;
            RoleChangeRiseLv();
            action_2?.Invoke();
        }
    }

    /// <summary>Plays what a word stands for; an unknown one runs.</summary>
    public void ChangeRoleAnimState(string? strName)
    {
        if (strName == "run_fly")
            Fly();
        else if (strName == "jump")
            RoleSkeletonAnim.Play("idle-jump").Queue("idle-jump2");
        else
            RoleSkeletonAnim.Play(ClipOf(strName), loop: true);
    }

    public override void GameOver(bool isVictor)
    {
        base.GameOver(isVictor);
        if (isVictor)
            PKA_Race.Hud.RoleCompleteGame(this);
    }

    /// <summary>After a right answer it is for the child's or the computer's racer to say when it goes on.</summary>
    protected override void LeaveQuestion(bool isInTime)
    {
        SetValueOnEndQuestion();
        if (!isInTime)
            NowQuestionOver();
    }

    private static string ClipOf(string? word) => word switch
    {
        "yubei" => "idle-yubeipao",
        "idle" => "idle",
        "run_yuandi" => "run-yuandijiaoji",
        "run_jiasu" => "run-jiasu",
        "win" => "idle-win",
        "defeated" => "idle-chuanqi",
        _ => "run",
    };

    private Motion RunTo(SceneObject point) =>
        Object.MoveWorldTo(point.WorldAt, Vector2.Distance(Object.WorldAt, point.WorldAt) / RunSpeed)
            .Ease(Easing.Linear).OwnedBy(this);
}
