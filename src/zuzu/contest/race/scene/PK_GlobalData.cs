using System.Numerics;

namespace Zuzu;

/// <summary>The measures and the state of a race on lanes. Counts are of cubes.</summary>
public static class PK_GlobalData
{
    public const int goSkyCount = PKA_Race.GoSkyCount;

    /// <summary>The gap before a higher level, and the landing there.</summary>
    public const int pathRiseEmptyCount = 4, pathRiseShowCount = 5;

    /// <summary>Up to the begin line, up to the first question, and behind the end line.</summary>
    public const int pathBeginCount = 15, initialCubeCount = 17, endCubeCount = 5;

    public const int ShuShiUseCubeItemCount = 4;

    /// <summary>How far below its place a cube waits.</summary>
    public const float distanceRiseY = 0.55f;

    /// <summary>So near to its target a racer has arrived.</summary>
    public const float offsetDistanceRole2Tar = 0.15f;

    /// <summary>From a cube to the next, and from a level to the next.</summary>
    public static readonly Vector2 intervalBetweenCubeV3 = new(0.76f, 0.115f), riseCubeV3 = new(0, 3.3f);

    public static readonly Vector2 heroMoveDir = Vector2.Normalize(intervalBetweenCubeV3);
    public static readonly float distanceBetweenCube = intervalBetweenCubeV3.Length();

    /// <summary>The stretch behind each question but the last.</summary>
    public static readonly List<PathItemInfo> list_pathItemInfos = [];

    /// <summary>In the order of their lanes.</summary>
    public static readonly List<PK_Role> list_parkourRole = [];

    /// <summary>From line to line, along x.</summary>
    public static float pathSumDistance;

    public static int pathSumCubeItemCount;
    public static GameStateType nowGameState;
    public static PK_PlayerCtrl? nowPlayerCtrl;

    public static void RestGlobalValue()
    {
        list_pathItemInfos.Clear();
        list_parkourRole.Clear();
        (nowGameState, pathSumDistance, pathSumCubeItemCount, nowPlayerCtrl) = (GameStateType.Prepare, 0, 0, null);
    }
}
