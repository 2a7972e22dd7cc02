using Stage;

namespace Zuzu;

/// <summary>One of the four racers, the child or a rival: each right answer raises the next stretch of its path.</summary>
public abstract partial class Parkour_Role : Component, ITrackRacer
{
    private const int EnergyWhileWaiting = 5;
    private const int EnergyWhileMoving = 8;
    private const float SecondsForFreeEnergy = 3;
    private const float FastAbove = 0.1f;
    private const int RivalsOrder = 10;
    private const int OwnOrder = 30;

    [Child("")] private Racer racer = null!;

    private int pathNum;
    private float secondsSinceFreeEnergy;

    public Model_Hero Hero { get; private set; } = null!;

    /// <summary>The seat in the park that it came from.</summary>
    public LC_RoomSite LcSite { get; set; } = null!;

    public RoleStateType RoleState { get; set; }

    /// <summary>Units a second.</summary>
    public float RunSpeed { get; set; }

    public int HaveEnergy { get; private set; }

    /// <summary>1 for the leader.</summary>
    public int NowRank { get; private set; }

    /// <summary>Seconds run so far.</summary>
    public float UsedTime { get; private set; }

    public QuestionInfo NowQuestionInfo { get; private set; } = new();

    /// <summary>The number of the question that it is at, counted from 1.</summary>
    public int QuestionCount { get; private set; }

    public bool IsCompleteAllQuestion { get; private set; }

    /// <summary>It has reached the end line.</summary>
    public bool IsSuccess { get; set; }

    /// <summary>A panel stands in the place of its question.</summary>
    public bool IsAnsProblem { get; protected set; }

    /// <summary>The cells of the panel that takes its keys; null while none is open.</summary>
    public List<Label>? list_OtherTextMeshs { get; set; }

    public Puppet RoleSkeletonAnim => racer.Figure;

    /// <summary>The body without bubble, tag and effects; disabled, it is not seen.</summary>
    public Visual RoleMeshRenderer => racer.Figure;

    public bool IsPlayer => Hero.hero_Type == HeroType.Player;

    public float DefaultSpeed => Hero.hero_attribute!.hero_defaultSpeed;

    /// <summary>It runs faster than it does by itself.</summary>
    public bool IsFast => RunSpeed > DefaultSpeed + FastAbove;

    /// <summary>It has a question before it, in a run that is on.</summary>
    public bool CanAnswer => ParkourGlobalData.IsPlaying && !IsCompleteAllQuestion;

    /// <summary>Makes it a hero's racer on a path.</summary>
    public virtual void InitInfo(int num, Model_Hero hero)
    {
        (pathNum, Hero) = (num, hero);
        RunSpeed = DefaultSpeed;
        Object.Order = IsPlayer ? OwnOrder : RivalsOrder + num;
        var look = ParkourLoadSceneData.Instance;
        racer.Introduce(hero.hero_name, IsPlayer, IsPlayer ? look.NowPlayerNameColor : look.NowOtherNameColors);
        list_activeSkills.AddRange(LearnSkills(hero.hero_attribute!.hero_activeSkillIds));
        LearnSkills(hero.hero_attribute.hero_passivitySkillIds);
    }

    /// <summary>Its question is answered: the track rises, it runs on, and the next question appears.</summary>
    public virtual void RoleAnsRight()
    {
        if (!CanAnswer)
            return;
        var wasWaiting = RoleState == RoleStateType.idleRun;
        CubeItemRise();
        SetRoleTarget(PathIndex);
        if (!wasWaiting && StreakSkill is { } streak)
            ReleaseSkill(streak, null);
        if (RoleState is not (RoleStateType.jump or RoleStateType.limit))
            ChangeState(RoleStateType.run);
        AddEnergy(wasWaiting ? EnergyWhileWaiting : EnergyWhileMoving);
        if (QuestionCount < ParkourGlobalData.list_questions.Count)
        {
            CreateNextPath();
            return;
        }
        IsCompleteAllQuestion = true;
        CreatePath(ParkourGlobalData.endCubeCount, false, null, null);
        CubeItemRise();
    }

    /// <summary>Questions answered, for the daily task; the last one counts once it is shown.</summary>
    public int GetRightCount() =>
        QuestionCount >= ParkourGlobalData.list_questions.Count ? QuestionCount : Math.Max(0, QuestionCount - 1);

    public virtual void ChangeState(RoleStateType state)
    {
        if (!Enum.IsDefined(state))
            return;
        RoleState = state;
        switch (state)
        {
            case RoleStateType.idle:
                RunSpeed = DefaultSpeed;
                break;
            case RoleStateType.idleRun or RoleStateType.limit:
                BreakCRightState();
                break;
            case RoleStateType.victory or RoleStateType.defeated:
                ChangeExpression(state == RoleStateType.victory ? Racer.Happy : Racer.OutOfBreath, isBreak: false);
                GameOver(state == RoleStateType.victory);
                break;
        }
    }

    /// <summary>Its run is over, at the end line or before it.</summary>
    public virtual void GameOver(bool isVictor)
    {
        (IsSuccess, RunSpeed, IsCanSelect) = (isVictor, 0, false);
        racer.FxPool.Visible = false;
        if (isVictor)
            Nimbo_Messager.Instance.TriggerMessage(new PGMsg_GameState(PGMsg_GameState.RoleComplete, this));
    }

    /// <summary>A skill makes it solve a panel, and is called back when that is done.</summary>
    public abstract void TriggerSpeicalQuestion(Action callback);

    /// <summary>Called for each new question before its cubes are made: a panel may take its place.</summary>
    public virtual void CheckSpecialReplaceNormal() { }

    /// <summary>Called when a panel that stood in the place of a question has been dealt with.</summary>
    public virtual void CompleteSpecialQuestion() { }

    public void AddEnergy(int count) => HaveEnergy = Math.Min(HaveEnergy + count, ParkourGlobalData.AllEnergy);

    public void ReduceEnergy(int count) => HaveEnergy = Math.Max(HaveEnergy - count, 0);

    /// <summary>Shows one of the moods of <see cref="Racer"/>, for a second or for good.</summary>
    public void ChangeExpression(int stateID, bool isBreak) => racer.ShowMood(stateID, isBreak);

    public void SetRoleRank(int rank)
    {
        NowRank = rank;
        racer.ShowRank(rank);
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % 2 == 1)
            HideFarCubes();
        if (!ParkourGlobalData.IsPlaying || IsSuccess)
            return;
        UsedTime += (float)Clock.Step;
        secondsSinceFreeEnergy += (float)Clock.Step;
        if (secondsSinceFreeEnergy >= SecondsForFreeEnergy)
        {
            secondsSinceFreeEnergy = 0;
            AddEnergy(1);
        }
        if (ParkourGlobalData.IsCheckFrame && Parkour_UIManager.Instance.GetRoleRank(this) is > 0 and var rank)
            SetRoleRank(rank);
    }
}
