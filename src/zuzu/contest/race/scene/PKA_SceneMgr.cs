using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Leads through a race of either mode: questions, racers and track, the way to the start, the countdown.</summary>
public abstract class PKA_SceneMgr : Component
{
    private const double EntranceAfter = 0.75, ReadySeconds = 1.3, EntranceSoundAfter = 0.75;
    private const double CountdownAfter = 0.5, RivalsAfter = 0.55;

    /// <summary>Where the camera stands until the race begins.</summary>
    public Vector2 cameraStart;

    /// <summary>From the child to the camera, on the ground and in the sky.</summary>
    public Vector2 offsetV3, skyOffsetV3 = new(1.95f, 0.4f);

    [Child("Game2D")] private SceneObject track = null!;
    [Child("Game2D/Path_Sky")] private SceneObject skyPath = null!;
    [Child("Game2D/Items/SkyItem")] private SceneObject skyItem = null!;
    [Child("Game2D/LoadRolePool/Model")] private SceneObject model = null!;
    [Child("Game2D/RoleFigurePool")] private SceneObject figures = null!;
    [Child("Canvas_UI")] private SceneObject display = null!;

    private bool isBeginGame;

    [Stored]
    public Follower Camera2D { get; set; } = null!;

    /// <summary>The sky path passes under the child.</summary>
    public bool isMoveSkyPath { get; set; }

    public SceneObject SkyItemParent => skyPath;

    /// <summary>What the cubes of the sky are copied from.</summary>
    public SceneObject SkyItemObj => skyItem;

    protected abstract Vector2 RunDirection { get; }

    /// <summary>How many made-up seats a test has.</summary>
    protected abstract int TestSeats { get; }

    public void GetSceneQuestions()
    {
        var questions = PK_QuestionMgr.Instance;
        U.Log($"题目开始计算<>{Clock.RealTime}");
        if (PKA_GlobalData.PKA_IsUseNewQuestion)
            questions.HandleNowPKQInfosNew(PKA_GlobalData.QuestionIDOfCsv);
        else
            questions.HandleNowPKQInfos();
        U.Log($"HandlePK_QuestionAttributeNew----{Clock.RealTime}");
        questions.GetAllQuestions();
        U.Log($"题目总数量：{PKA_GlobalData.list_questions.Count}  {Clock.RealTime}");
    }

    /// <summary>Who runs, from the seats of the park, in the order of the track.</summary>
    public List<PK_ModelHero> GetListRoleByLC()
    {
        var seats = PKA_GameMgr.Instance.isTest
            ? Enumerable.Range(0, TestSeats).Select(TestSeat)
            : LC_PersistentData.Instance.Sites!;
        var heroes = seats.Select(static (seat, number) => new PK_ModelHero(seat, number)).ToList();
        foreach (var hero in heroes)
            hero.hero_pathIndex = PathOf(hero, heroes);
        return [.. heroes.OrderBy(static hero => hero.hero_pathIndex)];
    }

    /// <summary>Makes a racer of each.</summary>
    public abstract void InitRoleInfo(List<PK_ModelHero> heroes);

    public abstract void CreatGamePath();

    /// <summary>After a moment all come to the start.</summary>
    public void RoleRunAnim() => this.Later(ReadySeconds, () =>
    {
        this.Later(EntranceSoundAfter, PlayEntrance);
        RunToStart();
    });

    /// <summary>All are at the start: the countdown follows, once.</summary>
    public void BeginGame()
    {
        if (isBeginGame)
            return;
        isBeginGame = true;
        this.Later(CountdownAfter, () => PKA_Race.Hud.BeginGmaeTimeAnim(() =>
        {
            PKA_Race.State = GameStateType.Playing;
            StartRacers();
            Camera2D.Target = PKA_Race.Child?.Object;
            this.Later(RivalsAfter, AIAutoAnsQuestion);
        }));
    }

    public void AIAutoAnsQuestion()
    {
        foreach (var rival in PKA_Race.Racers.OfType<IPKRival>())
            rival.AutoAnsQuestion();
    }

    /// <summary>Takes track, racers and display away, so that nothing of the race goes on.</summary>
    public void ClearAway() => track.Visible = display.Visible = isMoveSkyPath = false;

    protected abstract int PathOf(PK_ModelHero hero, List<PK_ModelHero> seated);

    /// <summary>The figure of a level, counted from 0.</summary>
    protected abstract int FigureOf(int level);

    protected abstract void PlayEntrance();

    protected abstract void RunToStart();

    protected abstract void StartRacers();

    protected abstract void RestGlobalValue();

    /// <summary>A racer's object, with a figure for each level, in the shirt of its seat.</summary>
    protected SceneObject MakeRacer(PK_ModelHero hero, SceneObject parent)
    {
        var racer = model.Copy(parent);
        for (var level = 1; level <= PK_Date.Levels; level++)
        {
            var form = FigureOf(level);
            var figure = figures.Find($"{hero.hero_sex}/{form + 1}")!.Copy(racer.Find("Roles"));
            figure.Name = $"{form + 1}";
            figure.Get<Puppet>()!.Clothes = Figures.ShirtOf(form, hero.SeatNumber);
        }
        return racer;
    }

    protected override void OnCreated()
    {
        RestGlobalValue();
        PKA_Race.Scene = this;
        Camera2D.Object.At = cameraStart;
    }

    protected override void OnFirstFrame()
    {
        GetSceneQuestions();
        if (PKA_GlobalData.list_questions is [])
        {
            PKA_GameMgr.Instance.GiveUp();
            return;
        }
        InitRoleInfo(GetListRoleByLC());
        CreatGamePath();
        this.Later(EntranceAfter, RoleRunAnim);
    }

    protected override void OnFixedStep()
    {
        if (isMoveSkyPath)
            skyPath.Move(-RunDirection * PKA_Race.Child!.skySpeed * (float)Clock.FixedStep);
    }

    protected override void OnFrame() => Camera2D.Offset = PKA_Race.IsChildInSky ? skyOffsetV3 : offsetV3;

    /// <summary>Nothing static keeps the track.</summary>
    protected override void OnRemoved()
    {
        RestGlobalValue();
        (PKA_Race.Scene, PKA_Race.Hud) = (null!, null!);
    }

    private LC_PlayerInfo TestSeat(int seat) => new()
    {
        id = seat == 0 ? "1" : $"AI_{seat + 1}_{seat}",
        name = seat == 0 ? "Player" : $"AI_{seat}",
        sex = seat == 0 ? Sex_Type.Boy : Sex_Type.Girl,
        headIcon = seat == 0 ? "6" : $"{seat}",
        level = 1,
        character = FigureOf(1),
    };
}
