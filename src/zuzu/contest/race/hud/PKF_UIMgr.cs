using Stage;

namespace Zuzu;

/// <summary>The display of the final, whose map shows the child alone.</summary>
public sealed class PKF_UIMgr : PKA_UIMgr
{
    private const double GlideSeconds = 1.8;

    [Child("Canvas_UI/Map/Player")] private LC_HeadIcon marker = null!;

    private int passed;
    private Motion? gliding;

    public static PKF_UIMgr Instance => (PKF_UIMgr)PKA_Race.Hud;

    public int FinishRole_Count => Finished;

    protected override int LastFinisher => PKF_GlobalData.list_parkourRole.Count;

    protected override void ShowHeads() => marker.InitItem(PKF_GlobalData.nowPlayerCtrl?.LcSite, true);

    protected override void UpdateMap()
    {
        var now = PKF_GlobalData.nowPlayerCtrl!.GetRightCount();
        if (now == passed)
            return;
        passed = now;
        gliding?.Kill();
        var share = (float)passed / PKA_GlobalData.list_questions.Count;
        gliding = marker.Object.MoveXTo(OnMap(share), GlideSeconds).Ease(Easing.Linear);
    }
}
