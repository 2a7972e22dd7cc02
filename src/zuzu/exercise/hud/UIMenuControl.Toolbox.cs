using Stage;

namespace Zuzu;

/// <content>The toolbox: a drawer with an abacus and a balance. Its button is there only where a page shows it itself.</content>
public sealed partial class UIMenuControl
{
    private const string TryOutScene = "Part_try_study";

    /// <summary>The best score of the part that explains the balance.</summary>
    private const string BalanceWasLearnt = "P0.L1101.HS";

    [Child("Btn_Kit")] private Button _Btn_Kit = null!;
    [Child("Btn_Kit/Image_bg")] private SceneObject _image_kitBg = null!;
    [Child("Btn_Kit/Image_bg/btn_suanpan", Optional = true)] private Button? _Btn_suanpanKit = null;
    [Child("Btn_Kit/Image_bg/btn_balance", Optional = true)] private Button? _Btn_balanceKit = null;
    [Child("ToolKitPanel")] private ToolKitPanel _ToolkitPanel = null!;

    private bool isOpenToolKit;
    private Motion? drawer;

    private static bool IsTryOut => Scenes.Active.Name == TryOutScene;

    /// <summary>Hides the toolbox. Where it is asked for, the balance lies in it for children who know it.</summary>
    public void SetToolkitState(bool isShow)
    {
        _Btn_Kit.Object.Visible = false;
        if (isShow && _Btn_suanpanKit != null)
            _Btn_balanceKit?.Object.Visible = IsTryOut || PreferencesFactory.GetInt(BalanceWasLearnt) != 0;
    }

    /// <summary>Opens or closes the drawer.</summary>
    public void OnBtnKitOnClick()
    {
        isOpenToolKit = !isOpenToolKit;
        drawer?.Kill();
        drawer = _image_kitBg.ScaleXTo(isOpenToolKit ? 1 : 0, 0.15).Ease(isOpenToolKit ? Easing.OutBack : Easing.InBack);
    }

    public void OnBtnsuanpanKitClick() => TakeTool(isBalance: false);

    public void OnBtnBalanceClick() => TakeTool(isBalance: true);

    private void InitToolbox()
    {
        _Btn_Kit.Clicked.Add(OnBtnKitOnClick);
        _Btn_suanpanKit?.Clicked.Add(OnBtnsuanpanKitClick);
        _Btn_balanceKit?.Clicked.Add(OnBtnBalanceClick);
    }

    private void TakeTool(bool isBalance)
    {
        _ToolkitPanel.Object.Visible = true;
        _ToolkitPanel.ShowToolKitPanel(isBalance);
        drawer?.Kill();
        _image_kitBg.Scale = _image_kitBg.Scale with { X = 0 };
        isOpenToolKit = false;
    }
}
