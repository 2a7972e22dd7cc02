using System.Numerics;

namespace Zuzu;

/// <summary>The measures and the state of a final.</summary>
public static class PKF_GlobalData
{
    public const int goSkyCount = PKA_Race.GoSkyCount;

    /// <summary>From a platform to the next.</summary>
    public static readonly Vector2 intervalBetweenCubeV3 = new(27.58f, 4.75f);

    public static readonly Vector2 heroMoveDir = Vector2.Normalize(intervalBetweenCubeV3);
    public static readonly float distanceBetweenCube = intervalBetweenCubeV3.Length();

    /// <summary>A platform for each question, and the one of the end.</summary>
    public static readonly List<PKF_cubeItem> list_pkfCubeItem = [];

    /// <summary>In the order of their seats.</summary>
    public static readonly List<PKF_Role> list_parkourRole = [];

    /// <summary>The platforms that have a question.</summary>
    public static int pathSumCubeItemCount;

    public static GameStateType nowGameState;
    public static PKF_PlayerCtrl? nowPlayerCtrl;

    /// <summary>The figure of a level, counted from 0.</summary>
    public static int GetRoleIndex(int level) => level + 1;

    public static void RestGlobalValue()
    {
        list_pkfCubeItem.Clear();
        list_parkourRole.Clear();
        (nowGameState, pathSumCubeItemCount, nowPlayerCtrl) = (GameStateType.Prepare, 0, null);
    }
}
