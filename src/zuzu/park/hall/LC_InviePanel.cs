using Stage;

namespace Zuzu;

/// <summary>Shows a new child who has invited it, and tells the school.</summary>
public sealed class LC_InviePanel : SingleFrameworkWithTemplate<LC_InviePanel>
{
    private const double Seconds = 0.5;

    [Child("Card")] private SceneObject card = null!;
    [Child("Card/headIcon")] private LC_HeadIcon headIcon = null!;
    [Child("Card/levelItem")] private LC_LevelItem levelItem = null!;
    [Child("Card/name")] private Label name = null!;

    public Clip welcome = null!;

    public void Init(LC_PlayerInfo info, string invieUid)
    {
        if (LC_PersistentData.Instance.FirstEnterInvie)
        {
            LC_PersistentData.Instance.FirstEnterInvie = false;
            ToolKit.UM_Event("pk_invie");
        }
        Object.SiblingIndex = int.MaxValue;
        card.GrowTo(1, Seconds).OwnedBy(this).Then(() => Object.OnPress(Close));
        headIcon.InitItem(info);
        levelItem.InitItem(info.level);
        name.Text = Label.Literal(info.name);
        this.Say(welcome);
        PostNewUserData(invieUid);
    }

    public void PostNewUserData(string invieUid) =>
        Engine.Start(ToolKit.PostHttp(Http.serverUrl2 + "/api/activity/parkour_user_invite/",
            new() { ["user"] = invieUid, ["invited_user"] = Global.userInfo.UID }, static _ => { }, showTip: true),
            LC_GameHall.Instance);

    private void Close()
    {
        hide();
        this.Later(Seconds, Object.Remove);
    }
}
