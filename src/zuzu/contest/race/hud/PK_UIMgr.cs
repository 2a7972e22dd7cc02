using Stage;

namespace Zuzu;

/// <summary>The display of the race on lanes, whose map shows every racer.</summary>
public sealed class PK_UIMgr : PKA_UIMgr
{
    [Child("Canvas_BG/Next_BG")] private Picture nextBackground = null!;
    [Child("Canvas_UI/Map")] private LC_HeadIcon[] markers = null!;
    [Child("Canvas_UI/TenToOne")] private EndCountdown lastSeconds = null!;

    public static PK_UIMgr Instance => (PK_UIMgr)PKA_Race.Hud;

    /// <summary>Lies behind the background, and is seen when that fades.</summary>
    public Picture NextBgImage => nextBackground;

    public int Finish_number => Finished;

    protected override int LastFinisher => 4;

    protected override bool HasEntryNumber => PKA_GlobalData.matchType != MatchType.preliminary_1;

    /// <summary>Counts down from ten, to the music of the last seconds.</summary>
    public void TenToOne_fun(Action fun)
    {
        Sounds.ChangeBGM(Sounds.effectClips[RunnerSound.LastSecondsMusic]);
        lastSeconds.Play(fun);
    }

    public bool Msg_GameStateCtrl(BaseMessage message)
    {
        if (message is PKMsg_GameState { gameState: PKMsg_GameState.RoleComplete, pkRole: { } role })
            RoleCompleteGame(role);
        return true;
    }

    protected override void ShowHeads()
    {
        foreach (var (marker, racer) in markers.Zip(PK_GlobalData.list_parkourRole))
            marker.InitItem(racer.LcSite, true);
    }

    protected override void UpdateMap()
    {
        var racers = PK_GlobalData.list_parkourRole;
        for (var i = 0; i < Math.Min(racers.Count, markers.Length); i++)
            markers[i].Object.At = markers[i].Object.At with { X = OnMap(racers[i].NowDistance / PK_GlobalData.pathSumDistance) };
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Nimbo_Messager.Instance.AddListener<PKMsg_GameState>(Msg_GameStateCtrl);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (PKA_GameMgr.Instance.isTest && PKA_Race.IsPlaying)
            ReadTestKeys(PK_GlobalData.nowPlayerCtrl!);
    }

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<PKMsg_GameState>(Msg_GameStateCtrl);

    /// <summary>6 sends the child up to the sky, 7 down again.</summary>
    private static void ReadTestKeys(PK_PlayerCtrl child)
    {
        if (Input.WentDown(Key.D6) && child.IsOnFoot)
        {
            (child.SpeedLevel, child.holdSpeedCount) = (PKA_Role.TopSpeed, PK_GlobalData.goSkyCount);
            child.ChangeState(PK_RoleStateType.goSky);
        }
        else if (Input.WentDown(Key.D7) && PKA_Race.Scene.isMoveSkyPath)
            child.ChangeState(PK_RoleStateType.downSky);
    }
}
