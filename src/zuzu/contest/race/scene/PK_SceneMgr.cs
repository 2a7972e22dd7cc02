using System.Numerics;
using SkiaSharp;
using Stage;
using static Zuzu.PK_GlobalData;

namespace Zuzu;

/// <summary>The race of four, each on a lane of cubes that rises with every level.</summary>
public sealed class PK_SceneMgr : PKA_SceneMgr
{
    private const int OwnLane = 3, StretchCubes = 4, Rises = PK_Date.Levels - 1;
    private const double LinesAfter = 1.75;
    private const byte HalfSeen = 128;

    [Child("Game2D/Paths")] private SceneObject[] lanes = null!;
    [Child("Game2D/Roles")] private SceneObject roles = null!;
    [Child("Game2D/Items/PlayerItem")] private SceneObject playerItem = null!;
    [Child("Game2D/Items/OtherItem")] private SceneObject otherItem = null!;
    [Child("Game2D/Items/ShuShi")] private SceneObject columnSum = null!;
    [Child("Game2D/LineGroup/BeginLine")] private SceneObject beginLine = null!;
    [Child("Game2D/LineGroup/EndLine")] private SceneObject endLine = null!;
    [Child("Game2D/CountTime")] private Picture timeBadge = null!;
    [Child("Game2D/CountTime/TimeText")] private Label timeText = null!;

    public static PK_SceneMgr Instance => (PK_SceneMgr)PKA_Race.Scene;

    /// <summary>What holds the cubes of each lane.</summary>
    public IReadOnlyList<SceneObject> List_paths => lanes;

    /// <summary>What the cubes of the child's lane are copied from.</summary>
    public SceneObject PlayerItemObj { get => playerItem; set => playerItem = value; }

    public SceneObject OtherItemObj { get => otherItem; set => otherItem = value; }

    /// <summary>The card that a cube gets for a sum in columns.</summary>
    public SceneObject ColumnSumObj => columnSum;

    protected override Vector2 RunDirection => heroMoveDir;

    protected override int TestSeats => lanes.Length;

    public override void InitRoleInfo(List<PK_ModelHero> heroes)
    {
        foreach (var (lane, hero) in heroes.Index())
        {
            var racer = MakeRacer(hero, roles);
            PK_Role role = hero.hero_Type == HeroType.Player
                ? nowPlayerCtrl = racer.Add<PK_PlayerCtrl>()
                : racer.Add<PK_AICtrl>();
            role.InitInfo(lane, hero);
            role.CreatePath(initialCubeCount);
            role.SetRoleTransPos(0);
            role.CubeItemRise(isWrong: false);
            list_parkourRole.Add(role);
        }
        this.Later(LinesAfter, () =>
        {
            endLine.At = beginLine.At + (pathSumCubeItemCount - 1) * intervalBetweenCubeV3 + Rises * riseCubeV3;
            beginLine.Visible = endLine.Visible = true;
        });
    }

    /// <summary>Plans the stretches between the questions, which all lanes share.</summary>
    public override void CreatGamePath()
    {
        for (var i = 1; i < PKA_GlobalData.list_questions.Count; i++)
            list_pathItemInfos.Add(new(isEmpty: false, StretchCubes));
        GetAllPathCubeAndDistance();
    }

    public void GetAllPathCubeAndDistance()
    {
        pathSumCubeItemCount = initialCubeCount - pathBeginCount + 1
            + PKA_GlobalData.list_questions.Sum(static question => PK_Role.CubesOf(question.qinfo))
            + list_pathItemInfos.Sum(static stretch => stretch.itemCount)
            + Rises * (pathRiseEmptyCount + pathRiseShowCount);
        pathSumDistance = MathF.Round((pathSumCubeItemCount - 1) * intervalBetweenCubeV3.X);
    }

    public bool Msg_GameStateCtrl(BaseMessage message)
    {
        if (message is PKMsg_GameState { gameState: PKMsg_GameState.BeginGame })
            BeginGame();
        else if (message is PKMsg_GameState { gameState: PKMsg_GameState.RoleComplete, pkRole: { } role })
            RoleCompleteGame(role);
        return true;
    }

    public void RoleCompleteGame(PK_Role role) => U.Log($"{role.Hero.hero_name}___IsCompleteGame...");

    /// <summary>Shows the seconds that are left, one place behind a cube.</summary>
    public void SetTimeObjPos(PK_cubeItem cube)
    {
        timeBadge.Object.PutUnder(cube.Object);
        timeBadge.Object.At = intervalBetweenCubeV3;
        timeBadge.Object.Visible = true;
    }

    public void SetTimeCountText(int seconds) => timeText.Text = $"{seconds}";

    public void HideTimeObj() => (timeBadge.Object.Visible, timeText.Text) = (false, "");

    public void AddMessagerListener() => Nimbo_Messager.Instance.AddListener<PKMsg_GameState>(Msg_GameStateCtrl);

    public void RemoveMessageListener() => Nimbo_Messager.Instance1?.RemoveListener<PKMsg_GameState>(Msg_GameStateCtrl);

    protected override int PathOf(PK_ModelHero hero, List<PK_ModelHero> seated) =>
        hero.hero_Type == HeroType.AI ? seated.FindAll(static each => each.hero_Type == HeroType.AI).IndexOf(hero) : OwnLane;

    protected override int FigureOf(int level) => PK_LoadSceneData.Instance.GetRoleIndex(level);

    protected override void PlayEntrance() => PKA_AudioClipsPool.Instance.PlayEffectClip(RunnerSound.RunUp);

    protected override void RunToStart() => list_parkourRole.ForEach(static role => role.RunTo(pathBeginCount));

    protected override void StartRacers()
    {
        foreach (var role in list_parkourRole)
        {
            role.CreateNextPath(isTimeDown: true);
            role.RunTo(initialCubeCount);
        }
    }

    protected override void RestGlobalValue() => PK_GlobalData.RestGlobalValue();

    protected override void OnCreated()
    {
        base.OnCreated();
        HideTimeObj();
        (timeBadge.Ink, timeText.Ink) = (SKColors.White.WithAlpha(HalfSeen), SKColors.Black.WithAlpha(HalfSeen));
    }

    protected override void OnFirstFrame()
    {
        PK_LoadSceneData.Instance.SetSceneInfo();
        AddMessagerListener();
        base.OnFirstFrame();
    }

    protected override void OnRemoved()
    {
        RemoveMessageListener();
        base.OnRemoved();
    }
}
