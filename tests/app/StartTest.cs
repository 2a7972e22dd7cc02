using School;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>From the first start to the home page, and what stands in the way.</summary>
public sealed class StartTest : AppTest
{
    private const string HomePage = "WorldsManager/MainPageUI";

    [Fact]
    public void ANewChildComesHomeAndAgainWhenItsRecordsCannotBeFetched()
    {
        Open();
        Agree();
        WaitFor(HomePage);
        var child = Global.userInfo.UID;
        Assert.NotEqual("", child);

        StartAgain();
        foreach (var path in new[] { "/api/users/*", "/api/lesson/world_data_version/", "/api/home_page/", "/newreconline/*" })
            School.Faults[path] = new Fault { Status = 500, Body = "nonsense" };
        Agree();
        WaitFor(HomePage);
        Assert.Equal(child, Global.userInfo.UID);
    }

    [Fact]
    public void AParentLogsInWhenTheServerWantsIt()
    {
        Open();
        School.Faults["/api/get_version_info/"] = new Fault { Status = 200, Body = """{"code":301,"message":""}""" };
        Agree();
        const string panel = "LoadingPage/LoginPanel";
        WaitFor(panel);
        Tap($"{panel}/Tran/Toggle_Agree");
        Tap($"{panel}/LoginPanel/input_phone");
        Type("10000000003");
        Tap($"{panel}/LoginPanel/btn_getCode");
        WaitFor(() => SchoolLines.Exists(static line => line.Contains("0003")));
        Tap($"{panel}/LoginPanel/input_code");
        Type(SchoolLines[^1][^6..]);
        Tap($"{panel}/LoginPanel/btn_login");
        WaitFor(HomePage);
        WaitFor(() => Read($"{HomePage}/Top/Text_Name") == "一年级AI课");
    }

    /// <summary>The code says which step failed; where the step can be done again, "keep waiting" does so once the fault is gone.</summary>
    [Theory]
    [InlineData("/api/get_all_word/", 497, true)]
    [InlineData("/api/get_version_info/", 414, false)]
    [InlineData("/login/index/mobilelogin", 495, true)]
    [InlineData("/api/home_page/", 404, true)]
    public void AStepThatFailsSaysSo(string path, int code, bool mayGoOn)
    {
        Open();
        School.Faults[path] = new Fault { Status = 500, Body = "nonsense" };
        Agree();
        WaitFor("ErrorUI/MaskBlock_Result");
        Assert.Equal(code, ErrorUI.Inst!.CurrMsg);
        Assert.Equal(mayGoOn, Sees("ErrorUI/MaskBlock_Result/Panel_Result/btnCancel"));
        if (!mayGoOn)
            return;
        School.Faults[path] = null;
        Tap("ErrorUI/MaskBlock_Result/Panel_Result/btnCancel");
        WaitFor(HomePage);
    }

    private void Agree() => Tap("LoadingPage/AgreementTip(Clone)/Tra/Button1");
}
