namespace Tests.App;

/// <summary>A test that begins where everybody does.</summary>
public abstract class StartingTest : AppTest
{
    protected const string HomePage = "WorldsManager/MainPageUI";
    protected const string ErrorPage = "ErrorUI/MaskBlock_Result/Panel_Result";
    protected const string VersionCheck = "/api/get_version_info/";

    protected void Agree() => Tap(AgreeButton);

    protected void KeepWaiting() => Tap($"{ErrorPage}/btnCancel");
}
