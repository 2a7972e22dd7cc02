using System.Numerics;
using Stage;
using static Zuzu.PKF_GlobalData;

namespace Zuzu;

/// <summary>The final: up to ten racers on one row of platforms, each with a question.</summary>
public sealed class PKF_SceneMgr : PKA_SceneMgr
{
    private const double SlideSeconds = 4, SecondSoundAfter = 2;

    public Clip? music;

    [Child("Game2D/Roles/RolePar")] private SceneObject roleParent = null!;
    [Child("Game2D/Path_Normal")] private SceneObject platforms = null!;
    [Child("Game2D/Items/Item_Normal")] private SceneObject platform = null!;

    public static PKF_SceneMgr Instance => (PKF_SceneMgr)PKA_Race.Scene;

    /// <summary>What the platforms are copied from.</summary>
    public SceneObject NormalItemObj { get => platform; set => platform = value; }

    protected override Vector2 RunDirection => heroMoveDir;

    protected override int TestSeats => roleParent.Children.Count;

    public override void InitRoleInfo(List<PK_ModelHero> heroes)
    {
        foreach (var (seat, hero) in heroes.Index())
        {
            var racer = MakeRacer(hero, roleParent.Find($"Role_{seat}")!);
            PKF_Role role = hero.hero_Type == HeroType.Player
                ? nowPlayerCtrl = racer.Add<PKF_PlayerCtrl>()
                : racer.Add<PKF_AICtrl>();
            role.InitInfo(seat, hero);
            list_parkourRole.Add(role);
        }
    }

    public override void CreatGamePath()
    {
        pathSumCubeItemCount = PKA_GlobalData.list_questions.Count;
        Engine.Start(CreateAllCube(), this);
    }

    /// <summary>Lays the platforms of the questions, and a frame later that of the end.</summary>
    public IEnumerator<Wait> CreateAllCube()
    {
        while (list_pkfCubeItem.Count < pathSumCubeItemCount)
            AddPlatform(isEnd: false);
        yield return Wait.Frame;
        AddPlatform(isEnd: true);
    }

    protected override int PathOf(PK_ModelHero hero, List<PK_ModelHero> seated) => seated.IndexOf(hero);

    protected override int FigureOf(int level) => GetRoleIndex(level);

    protected override void PlayEntrance()
    {
        Play();
        this.Later(SecondSoundAfter, Play);

        static void Play() => PKA_AudioClipsPool.Instance.PlayEffectClip(RunnerSound.Entrance);
    }

    protected override void RunToStart()
    {
        list_parkourRole.ForEach(static role => role.ChangeRoleAnimState("run"));
        roleParent.MoveTo(Vector2.Zero, SlideSeconds).Ease(Easing.Linear).Then(() =>
        {
            list_parkourRole.ForEach(static role => role.ChangeState(PK_RoleStateType.idle));
            BeginGame();
        });
    }

    protected override void StartRacers()
    {
        foreach (var role in list_parkourRole)
        {
            role.ChangeState(PK_RoleStateType.idleRun);
            role.CreateNextQuestion(isBeginTime: true);
        }
    }

    protected override void RestGlobalValue() => PKF_GlobalData.RestGlobalValue();

    protected override void OnFirstFrame()
    {
        PKA_AudioClipsPool.Instance.ChangeBGM(music);
        base.OnFirstFrame();
    }

    private void AddPlatform(bool isEnd)
    {
        var made = platform.Copy(platforms).Get<PKF_cubeItem>()!;
        made.InitInfo(list_pkfCubeItem.Count, isEnd);
        list_pkfCubeItem.Add(made);
    }
}
