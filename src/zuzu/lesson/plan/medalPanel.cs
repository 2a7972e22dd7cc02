using Stage;

namespace Zuzu;

/// <summary>Lets a medal's button share the card of the lesson whose page is open.</summary>
public sealed class medalPanel : Component
{
    [Child("btn_mShare")] private SceneObject share = null!;

    private CompanionCard card = null!;
    private Routine? drawing;

    /// <summary>The picture that was shared last.</summary>
    public string imgPath { get; private set; } = "";

    public void OnShareResultHandler(
        int repID, ResponseState state, ShareTarget type, IReadOnlyDictionary<string, string>? response)
    {
        ShareManager.TellIfFailed(state);
        if (state == ResponseState.Success)
            U.Log("分享成功");
    }

    protected override void OnCreated()
    {
        if (OnePartsPager.Inst is not { } page)
            return;
        card = page.IsFreelessons ? CompanionCard.Free : CompanionCard.Teacher;
        card.Fill();
        ToolKit.C_PointEvent(share, C_TriggerType_Point.PointerDown, _ => Press(page));
    }

    private void Press(OnePartsPager page)
    {
        if (drawing is { Running: true } || ShowTip.Instance.IsWaiting)
            return;
        if (page.IsFreelessons)
            Draw();
        else
            page.GetData_count(Draw);
    }

    private void Draw()
    {
        if (Active && drawing is not { Running: true })
            drawing = Engine.Start(card.Draw(Share), this);
    }

    private void Share(string path)
    {
        if (path == "")
            return;
        imgPath = path;
        ToolKit.UM_Event("fenxiangkapian");
        ThirdPartyTool.Instance.ShareImg2Wx(path, ShareTarget.Chat, null);
    }
}
