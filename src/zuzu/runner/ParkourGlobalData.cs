using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The run that is played: its state, the measures of its track, its racers and its skills.</summary>
public static partial class ParkourGlobalData
{
    /// <summary>The most energy that a racer can hold.</summary>
    public const int AllEnergy = 300;

    /// <summary>The cube of the begin line, counted from 1.</summary>
    public const int pathBeginCount = 15;

    /// <summary>Cubes before the first question.</summary>
    public const int initialCubeCount = 17;

    /// <summary>Cubes behind the end line.</summary>
    public const int endCubeCount = 5;

    /// <summary>Cubes that a column sum takes.</summary>
    public const int ShuShiUseCubeItemCount = 4;

    /// <summary>How far below its place a cube waits.</summary>
    public const float distanceRiseY = 0.55f;

    /// <summary>This near to its target a racer has arrived.</summary>
    public const float offsetDistanceRole2Tar = 0.15f;

    /// <summary>From one cube to the next.</summary>
    public static readonly Vector2 intervalBetweenCubeV3 = new(0.76f, 0.115f);

    /// <summary>The stretches between the questions.</summary>
    public static readonly List<PathItemInfo> list_pathItemInfos = [];

    /// <summary>The three rivals, then the child.</summary>
    public static readonly List<Parkour_Role> list_parkourRole = [];

    public static readonly Dictionary<int, Model_Skill> dics_skills = [];

    /// <summary>The direction of the paths.</summary>
    public static Vector2 heroMoveDir { get; private set; }

    public static float distanceBetweenCube { get; private set; }

    /// <summary>From the begin line to the end line.</summary>
    public static float pathSumDistance { get; set; }

    /// <summary>Cubes from the begin line to the end line, both included.</summary>
    public static int pathSumCubeItemCount { get; set; }

    public static GameStateType nowGameState { get; set; }

    public static PlayerCtrl? nowPlayerCtrl { get; set; }

    public static bool IsPlaying => nowGameState == GameStateType.Playing;

    /// <summary>Racers, cubes and skills look around in every second frame of play only.</summary>
    public static bool IsCheckFrame => IsPlaying && Engine.Current.Clock.Frame % 2 == 0;

    /// <summary>Forgets the last run.</summary>
    public static void RestGlobalValue()
    {
        nowGameState = GameStateType.Prepare;
        ForgetQuestions();
        list_pathItemInfos.Clear();
        list_parkourRole.Clear();
        dics_skills.Clear();
        (pathSumDistance, pathSumCubeItemCount, nowPlayerCtrl) = (0, 0, null);
        heroMoveDir = Vector2.Normalize(intervalBetweenCubeV3);
        distanceBetweenCube = intervalBetweenCubeV3.Length();
    }
}
