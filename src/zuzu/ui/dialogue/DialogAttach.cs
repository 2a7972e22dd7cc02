using Stage;

namespace Zuzu;

/// <summary>A figure to talk to, until somebody leaves its zone. Subclasses say what it says.</summary>
public class DialogAttach : Component
{
    private const string HomeRow = "MainUI/NineCellAdaptCanvas/MainPager/MainPage/Row3";

    public Art? ImgRole;
    public string RoleName = "未命名";

    /// <summary>The words on the way out.</summary>
    public string btnExit = "";

    /// <summary>What makes way while anybody talks.</summary>
    public static List<SceneObject> lstHidePanel { get; } = [];

    public static void BeforeDialog()
    {
        lstHidePanel.RemoveAll(static panel => panel.Removed);
        if (lstHidePanel.Count == 0 && Scenes.FindPath(HomeRow) is { } row)
            lstHidePanel.Add(row);
        ShowOrHide(false);
    }

    public static void ShowOrHide(bool isShow) => lstHidePanel.ForEach(panel => panel.Live()?.Visible = isShow);

    public static void btnExitOnclick()
    {
        ShowOrHide(true);
        DialogControl.Instance.dialogClose();
    }

    /// <summary>Chooses what is said this time.</summary>
    public virtual void SelectRandomSentense() { }

    /// <summary>The last line stands.</summary>
    public virtual void AfterDialog() { }

    /// <summary>The closing question was answered.</summary>
    public virtual void DealResultOfBtnSelect(bool result) { }

    /// <summary>Makes all as it was before the conversation.</summary>
    public virtual void ResetDefault() { }

    protected override void OnCreated() => Object.Need<Zone>().Exited.Add(static _ => DialogControl.Instance.dialogClose());
}
