using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>What the page holds still beneath it, and the two ways that parents have.</content>
public sealed partial class RestPager
{
    /// <summary>The hidden exit opens at so many presses within so many seconds.</summary>
    public int exitPresses = 8;
    public float exitSeconds = 4;

    [Child("Btn_Console")] private Button exit = null!;
    [Child("setting")] private Button setting = null!;
    [Child("rest_Tip/Image/Button")] private Button restSetting = null!;
    [Child("sleep_Tip/Image/Button")] private Button sleepSetting = null!;

    private int closeIndex;
    private double timer;
    private Vector2 screenBefore;
    private bool holdsNotices;

    public override void Init()
    {
        holdsNotices = WorldsManager.Instance1 is { brakeMessage: false };
        WorldsManager.Instance1?.BrakeMessage();
        exit.Clicked.Add(PressExit);
        foreach (var button in new[] { setting, restSetting, sleepSetting })
            button.Clicked.Add(() => ParentsAreaPage.AskAtGate(OpenSettings));
        WebCamTool.Inst?.onBackBtn(); // or the camera would be on all night
        screenBefore = Engine.Screen.Size;
        Global.SetRequestedLandscapeOrientation();
        Input.LetGo();
        Input.Select(null);
    }

    protected override void OnRemoved()
    {
        ZuzuApp.Preferences.Save();
        if (screenBefore != Engine.Screen.Size)
            Global.Turn(screenBefore);
        ReleaseNotices();
    }

    /// <summary>Notices that another page holds up are left to it; one that is still open does not begin again.</summary>
    private void ReleaseNotices()
    {
        if (!holdsNotices || WorldsPager.isSimpleShow() || WorldsManager.Instance1 is not { } notices)
            return;
        var isOver = notices.MessageIsOver;
        notices.ResetMessage("");
        notices.MessageIsOver = isOver;
    }

    private void OpenSettings()
    {
        ParentsAreaPage.simpleShow(isShow() ? Object : null);
        ParentsAreaPage.Instance.InitBtnList("StudyTime");
    }

    /// <summary>The parents' area does not vanish under their hands when the rest ends.</summary>
    private static void LetParentsFinish() => ParentsAreaPage.Inst?.Object.PutUnder(null);

    private void PressExit()
    {
        if (++closeIndex < exitPresses)
            return;
        Global.CanRest = false;
        End();
    }

    private void WatchExit()
    {
        if (closeIndex != 0 && (timer += Clock.FrameStep) > exitSeconds)
            (closeIndex, timer) = (0, 0);
    }
}
