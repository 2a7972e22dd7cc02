using Stage;

namespace Zuzu;

/// <summary>
/// A page behind one of the cards of a lesson's page. It reads the lesson from there, leads back there, and shares cards.
/// </summary>
public abstract class CompanionPage<T> : SingleFrameworkWithTemplate<T> where T : CompanionPage<T>
{
    protected const string NoNetwork = "网络开小差啦, 检查网络后再继续吧!";

    /// <summary>The file of the card that was drawn last; empty when that failed.</summary>
    public string imgPath = "";

    private bool isSharing;

    protected static OnePartsPager Lesson => OnePartsPager.Inst!;

    protected static bool CanShare => MainManager.Instance.isUpdateOver;

    /// <summary>Hands the card that was drawn last to the share service.</summary>
    public void NewShareTask(ShareTarget platform)
    {
        ToolKit.UM_Event("fenxiangkapian");
        ThirdPartyTool.Instance.ShareImg2Wx(imgPath, platform, worked => OnShareEnded(platform, worked));
    }

    protected static void OnPress(SceneObject control, Action action) =>
        C_EventTrigger.Add_PointEvent(control, C_TriggerType_Point.PointerDown, _ => action());

    protected static void Caption(SceneObject button, string text) => button.Find<Label>("Text")!.Text = text;

    /// <summary>In the small app, cards go to the group of the class.</summary>
    protected static void NameChat(SceneObject button)
    {
        if (DataManager.Instance.IsSmallApp)
            Caption(button, "分享到学习群");
    }

    protected static void Complain(string message, string button = "好的") =>
        ShowTip.Instance.ShowPanelMessage(message, null, "提示信息", button);

    protected virtual void OnShareEnded(ShareTarget platform, bool worked)
    {
    }

    /// <summary>Draws a card with fresh counts and shares it; nothing while another one is under way.</summary>
    protected void Share(CompanionCard card, ShareTarget platform, bool needsCounts = true)
    {
        if (isSharing)
            return;
        isSharing = true;
        if (needsCounts)
            Lesson.GetData_count(Begin, failed: () =>
            {
                isSharing = false;
                Complain(NoNetwork);
            });
        else
            Begin();

        void Begin()
        {
            if (Active)
                Engine.Start(DrawAndShare(card, platform), this);
        }
    }

    protected void BackToLesson()
    {
        GameSounds.Tap();
        hide();
        Lesson.show();
    }

    protected override void OnHidden() => isSharing = false;

    private IEnumerator<Wait> DrawAndShare(CompanionCard card, ShareTarget platform)
    {
        if (!card.IsReady())
            card.Fill();
        yield return Wait.For(Engine.Start(card.Draw(path => imgPath = path), this));
        isSharing = false;
        if (imgPath != "")
            NewShareTask(platform);
        else
            U.Log("分享错误");
    }
}
