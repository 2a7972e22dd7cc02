namespace Zuzu;

/// <summary>The race that is on, whichever of the two modes it has.</summary>
public static class PKA_Race
{
    /// <summary>Right answers at top speed that open the sky.</summary>
    public const int GoSkyCount = 5;

    public static PKA_SceneMgr Scene { get; internal set; } = null!;

    public static PKA_UIMgr Hud { get; internal set; } = null!;

    public static GameStateType State
    {
        get => PKA_GlobalData.isGame2 ? PKF_GlobalData.nowGameState : PK_GlobalData.nowGameState;
        set => (PKA_GlobalData.isGame2 ? ref PKF_GlobalData.nowGameState : ref PK_GlobalData.nowGameState) = value;
    }

    public static bool IsPlaying => State == GameStateType.Playing;

    public static bool IsOver => State == GameStateType.Over;

    /// <summary>The child's racer.</summary>
    public static PKA_Role? Child => PKA_GlobalData.isGame2 ? PKF_GlobalData.nowPlayerCtrl : PK_GlobalData.nowPlayerCtrl;

    /// <summary>The same, as what the child steers.</summary>
    public static IPKPlayer? Player => (IPKPlayer?)Child;

    public static IReadOnlyList<PKA_Role> Racers =>
        PKA_GlobalData.isGame2 ? PKF_GlobalData.list_parkourRole : PK_GlobalData.list_parkourRole;

    /// <summary>While the child is up there, all clocks stand still.</summary>
    public static bool IsChildInSky => Player is { isGoSky: true };
}
