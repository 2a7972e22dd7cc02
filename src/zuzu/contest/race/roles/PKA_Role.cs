using Stage;

namespace Zuzu;

/// <summary>A racer of either mode: who it is, how fast and how far it is, and what it has scored.</summary>
public abstract partial class PKA_Role : Component, IRacer
{
    public const int TopSpeed = 4;

    private const int Ended = -1, LastForm = 5;

    private static readonly float[] speedRatios = [1, 1.2f, 1.4f, 1.6f, 1.8f];

    public PK_Date pkDate = new();

    /// <summary>How fast the sky path passes.</summary>
    public float skySpeed = 4.6f;

    [Child("")] private Racer look = null!;
    [Child("Roles")] private SceneObject figures = null!;
    [Child("ChangeFx")] private Particles[] changeFxs = null!;
    [Child("HeadTip/MaxSpeedCount")] private SceneObject badge = null!;
    [Child("HeadTip/MaxSpeedCount/TextTip")] private Label badgeText = null!;

    public PK_ModelHero Hero { get; private set; } = null!;

    public LC_PlayerInfo LcSite => Hero.Seat;

    public bool IsPlayer => Hero.hero_Type == HeroType.Player;

    /// <summary>The state that was asked for last.</summary>
    public PK_RoleStateType RoleState { get; private set; }

    /// <summary>0 to <see cref="TopSpeed"/>; -1 when its race is over.</summary>
    public int SpeedLevel { get; set; }

    /// <summary>Right answers that were given at top speed, one after another.</summary>
    public int holdSpeedCount { get; set; }

    public bool IsProtected { get; set; }

    /// <summary>1 to 3.</summary>
    public int GameLv { get; private set; } = 1;

    /// <summary>It has reached the end.</summary>
    public bool IsSuccess { get; set; }

    /// <summary>Only the child has skills.</summary>
    public Dictionary<int, PKA_Skill> dic_skillItems { get; } = [];

    /// <summary>The blanks of each question in the sky, while there is a sky path.</summary>
    public Dictionary<int, List<PKA_SkyTextInfo>> dic_listSkyAnsCube { get; } = [];

    public Puppet RoleSkeletonAnim => look.Figure;

    /// <summary>What draws the figure.</summary>
    public Visual RoleRenderer => look.Figure;

    public abstract float DefaultSpeed { get; }

    public float RunSpeed => SpeedLevel switch
    {
        Ended => 0,
        >= 0 and <= TopSpeed => DefaultSpeed * speedRatios[SpeedLevel],
        _ => DefaultSpeed,
    };

    /// <summary>It runs or waits on the track.</summary>
    public bool IsOnFoot => RoleState is PK_RoleStateType.run or PK_RoleStateType.idleRun or PK_RoleStateType.stopRun;

    /// <summary>Its seconds, to two decimals.</summary>
    public float AllGameTime => MathF.Round(pkDate.allGameTime, 2);

    public float[] LV_AnsTimes => Array.ConvertAll(pkDate.lv_ansTimes, static seconds => MathF.Round(seconds, 2));

    protected Racer Look => look;

    /// <summary>What bursts when it changes its form.</summary>
    protected IReadOnlyList<Particles> ChangeFxs => changeFxs;

    protected abstract IRoleMachine Machine { get; }

    private static bool Counts => PKA_Race.IsPlaying && !PKA_Race.IsChildInSky;

    /// <param name="num">Its place in the race, from 0.</param>
    /// <param name="hero">Who it is.</param>
    public virtual void InitInfo(int num, PK_ModelHero hero)
    {
        (Hero, pkDate, SpeedLevel, GameLv, Object.Name) = (hero, new(), 0, 1, $"roleModel_{num}");
        ShowFigure();
    }

    /// <summary>Notes a state and has the machine enter it, also when it is in it already.</summary>
    public virtual void ChangeState(PK_RoleStateType state)
    {
        if (!Enum.IsDefined(state))
            return;
        RoleState = state;
        if (state == PK_RoleStateType.idle)
            SpeedLevel = 0;
        else if (state is PK_RoleStateType.victory or PK_RoleStateType.defeated)
        {
            ChangeExpression(state == PK_RoleStateType.victory ? Racer.Happy : Racer.OutOfBreath, false);
            GameOver(state == PK_RoleStateType.victory);
        }
        Machine.Enter(state);
    }

    /// <inheritdoc cref="Racer.ShowMood"/>
    public void ChangeExpression(int stateID, bool isBreak) => look.ShowMood(stateID, isBreak);

    /// <summary>Shows the count of answers at top speed, or hides and forgets it.</summary>
    public void SetMaxSpeed(bool isShow)
    {
        if (!PKA_GlobalData.IsSkillGame)
            return;
        if (!isShow)
            holdSpeedCount = 0;
        (badge.Visible, badgeText.Text) = (isShow, $"{holdSpeedCount}");
    }

    /// <summary>Takes off, unless it flies already.</summary>
    public void Fly()
    {
        if (RoleSkeletonAnim.Clip is not ("fly" or "fly2"))
            RoleSkeletonAnim.Play("fly").Queue("fly2", loop: true);
    }

    /// <summary>Says what it has become in its level.</summary>
    public void SayForm() =>
        PKA_AudioClipsPool.Instance.PlayPkRoleClip(Math.Clamp(Hero.hero_character + GameLv - 1, 1, LastForm), Hero.hero_sex);

    public void AddScore(int score) => pkDate.allGameScore += score;

    /// <summary>One more charge for a skill, if it has that.</summary>
    public void GetSkillItem(int id)
    {
        U.Log($"获得技能：：{id}");
        if (!dic_skillItems.TryGetValue(id, out var skill))
            return;
        skill.GetSkill();
        PKA_Race.Hud.ChangeSkillUi_GetSkill(id);
    }

    public void ReleaseSkill(int skillID)
    {
        if (IsSuccess || !dic_skillItems.TryGetValue(skillID, out var skill))
            return;
        if (skill.IsCanReleaseSkill() && IsAsking)
            skill.ReleaseSkill();
        else
            PKA_AudioClipsPool.Instance.PlayEffectClip(RunnerSound.SkillRefused);
    }

    /// <summary>Its own race is over.</summary>
    public virtual void GameOver(bool isVictor) => (IsSuccess, SpeedLevel, look.FxPool.Visible) = (isVictor, Ended, false);

    /// <summary>Goes up a level; false if it is in the last.</summary>
    protected bool RaiseLevel()
    {
        if (GameLv == PK_Date.Levels)
            return false;
        GameLv++;
        return true;
    }

    /// <summary>Shows the figure of its level.</summary>
    protected void ShowFigure()
    {
        figures.ShowOnly(GameLv - 1);
        look.Figure = figures.Children[GameLv - 1].Get<Puppet>()!;
    }

    protected void PlayChangeFxs()
    {
        foreach (var effect in changeFxs)
        {
            effect.Object.Visible = true;
            effect.Play();
        }
    }

    protected override void OnFrame()
    {
        if (!Counts)
            return;
        pkDate.allGameTime += (float)Clock.Step;
        pkDate.lv_ansTimes[GameLv - 1] += (float)Clock.Step;
    }
}
