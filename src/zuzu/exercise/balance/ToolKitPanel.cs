using Stage;

namespace Zuzu;

/// <summary>Lays a tool of the toolbox over the exercise. What was set on it is gone when it is closed.</summary>
public sealed class ToolKitPanel : Component
{
    [Child("BtnClose")] private Button _Btn_CloseToolKit = null!;
    [Child("SuanPanManagerInToolkit")] private MathsBeadManager _mathsBeadManager = null!;
    [Child("ToolKitBalance")] private ToolKitBalance _toolkitBalance = null!;

    private bool _isBalance;

    private SceneObject Tool => _isBalance ? _toolkitBalance.Object : _mathsBeadManager.Object;

    public void ShowToolKitPanel(bool isBalance)
    {
        _isBalance = isBalance;
        Tool.Visible = true;
    }

    public void OnCloseToolKitPanel()
    {
        if (_isBalance)
            _toolkitBalance.RestPos();
        else
            _mathsBeadManager.RestMathsBead();
        Tool.Visible = Object.Visible = false;
    }

    protected override void OnCreated() => _Btn_CloseToolKit.Clicked.Add(OnCloseToolKitPanel);
}
