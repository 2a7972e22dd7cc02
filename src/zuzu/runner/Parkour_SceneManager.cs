using Stage;
using static Zuzu.ParkourGlobalData;

namespace Zuzu;

/// <summary>Leads through a run: four racers run up to the line, wait for the countdown, race, and leave.</summary>
public sealed partial class Parkour_SceneManager : SingleFramework<Parkour_SceneManager>
{
    private const double RunUpAfter = 0.75;
    private const double ReadySeconds = 1.3;
    private const double RunUpSoundAfter = 0.75;
    private const double LinesAfter = 1.75;
    private const double CountdownAfter = 0.5;
    private const double GuideAfter = 0.55;

    [Child("Camera2D")] private Follower camera2D = null!;
    [Child("Game2D/Paths")] private SceneObject[] paths = null!;
    [Child("Game2D/Items/PlayerItem")] private SceneObject playerItem = null!;
    [Child("Game2D/Items/OtherItem")] private SceneObject otherItem = null!;
    [Child("Game2D/LineGroup/BeginLine")] private SceneObject beginLine = null!;
    [Child("Game2D/LineGroup/EndLine")] private SceneObject endLine = null!;

    /// <summary>A developer's switch that keeps the guide away; off in every run.</summary>
    public bool isTest { get; set; }

    /// <summary>This is the child's first run.</summary>
    public bool isNeedGuide { get; set; }

    /// <summary>How far the guide has come; in a run without it, it counts as done.</summary>
    public int GuideProgress => isNeedGuide && !isTest ? LC_PersistentData.Instance.Guide : NewPlayerGuide.Done;

    /// <summary>What the cubes of the child's path are copied from.</summary>
    public SceneObject PlayerItemObj => playerItem;

    public SceneObject OtherItemObj => otherItem;

    /// <summary>What holds the cubes of each path.</summary>
    public IReadOnlyList<SceneObject> List_paths => paths;

    /// <summary>The middle of the view.</summary>
    public SceneObject Camera2D => camera2D.Object;

    /// <summary>After a moment all run up to the begin line.</summary>
    public void RoleRunAnim() => this.Later(ReadySeconds, () =>
    {
        foreach (var role in list_parkourRole)
            role.RunTo(pathBeginCount);
        this.Later(RunUpSoundAfter, static () => Parkour_UIManager.Instance1?.PlayEffectClip(RunnerSound.RunUp));
    });

    /// <summary>The child stands at the line: the countdown follows.</summary>
    public void BeginGame()
    {
        U.Log("__开始。。游戏。。");
        this.Later(CountdownAfter, () => Parkour_UIManager.Instance.BeginGmaeTimeAnim(StartRun));
    }

    /// <summary>Makes one of the rivals the pacer, and lets all of them begin to answer.</summary>
    public void AIAutoAnsQuestion()
    {
        var rivals = list_parkourRole.OfType<AICtrl>().ToList();
        Chance.OneOf(rivals).IsSaer = true;
        rivals.ForEach(static rival => rival.AutoAnsQuestion());
    }

    public void RoleCompleteGame(Parkour_Role role) => U.Log(role.Hero.hero_name);

    protected override void OnCreated()
    {
        base.OnCreated();
        RestGlobalValue();
        isNeedGuide = LC_PersistentData.Instance.Guide <= 1 && MainManager.Instance.isUpdateOver
            && !LC_HttpMgr.Instance.isFreeFrain && !LC_HttpMgr.Instance.isSpecialFreeFrain;
    }

    protected override void OnFirstFrame()
    {
        TrialSeats.FillIfEmpty(LC_PersistentData.Instance);
        ParkourLoadSceneData.Instance.SetSceneInfo();
        Nimbo_Messager.Instance.AddListener<PGMsg_GameState>(OnGameState);
        foreach (var row in ParkourCsv_SkillInfo.Instance.configDics.Values)
            dics_skills[row.Sk_id] = new Model_Skill(row);
        GetSceneQuestions();
        InitRoleInfo(GetListRoleByLC());
        CreatGamePath();
        GetAllPathCubeAndDistance();
        this.Later(RunUpAfter, RoleRunAnim);
        this.Later(LinesAfter, ShowLines);
    }

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<PGMsg_GameState>(OnGameState);

    private bool OnGameState(BaseMessage message)
    {
        if (message is PGMsg_GameState { gameState: PGMsg_GameState.BeginGame })
            BeginGame();
        else if (message is PGMsg_GameState { gameState: PGMsg_GameState.RoleComplete, parkourRole: { } role })
            RoleCompleteGame(role);
        return true;
    }

    /// <summary>Draws the stretches between the questions, which all paths share.</summary>
    private static void CreatGamePath()
    {
        for (var i = 1; i < list_questions.Count; i++)
            list_pathItemInfos.Add(PathItemInfo.Draw());
    }

    private static void GetAllPathCubeAndDistance()
    {
        pathSumCubeItemCount = initialCubeCount - pathBeginCount + 1
            + list_questions.Sum(Parkour_Role.CubesOf) + list_pathItemInfos.Sum(static stretch => stretch.itemCount);
        pathSumDistance = MathF.Round((pathSumCubeItemCount - 1) * distanceBetweenCube, 1);
    }

    private void ShowLines()
    {
        endLine.At = beginLine.At + (pathSumCubeItemCount - 1) * intervalBetweenCubeV3;
        beginLine.Visible = endLine.Visible = true;
    }

    private void StartRun()
    {
        nowGameState = GameStateType.Playing;
        foreach (var role in list_parkourRole)
        {
            role.CreateNextPath();
            role.RunTo(initialCubeCount);
        }
        camera2D.Target = nowPlayerCtrl?.Object;
        if (GuideProgress < NewPlayerGuide.FirstStepDone)
            GuideFirstAnswer();
        AIAutoAnsQuestion();
    }

    /// <summary>No key is taken before the step opens: a wrong digit would go on shaking for as long as time stands.</summary>
    private void GuideFirstAnswer()
    {
        Parkour_UIManager.Instance.Keypad.MaskFor(GuideAfter);
        this.Later(GuideAfter, () =>
        {
            if (GuideProgress < NewPlayerGuide.FirstStepDone && !NewPlayerGuide.Instance.IsGuideing)
                NewPlayerGuide.Instance.PlayerGuide(NewPlayerGuide.AnswerStep, null);
        });
    }
}
