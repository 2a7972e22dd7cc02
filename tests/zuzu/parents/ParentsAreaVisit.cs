using School;
using Stage;
using Start;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Parents;

/// <summary>What a parent does to get into the parents' area, and in it.</summary>
public abstract class ParentsAreaVisit : HomePageTest
{
    internal const string Area = "WorldsManager/ParentsAreaPage";
    internal const string Question = "ShowTip/ShowTipPager/ShowTipPage/CellTipPanel/MaskBlock_Result/Panel_Result";
    internal const string SampleChild = "10000000001";

    protected static MainUserInfo User => Global.userInfo;

    protected void EnterArea(string tab = "UserInfo")
    {
        EnterAs(SampleChild);
        PassGate();
        Choose(tab);
    }

    protected void PassGate()
    {
        Tap($"{Page}/btn_userinfo");
        Gate.Pass(Visit);
        WaitFor(Area);
    }

    /// <summary>Comes to the home page as a child who has never been here.</summary>
    protected void BeginAnew()
    {
        BeginAsNewChild();
        WaitFor(() => HomeIsAtRest);
    }

    protected void StartAgainFromScratch(Action meanwhile)
    {
        Visit.StartAgain("LoadingPage", meanwhile);
        BeginAnew();
    }

    protected void SignUpAs(string phone)
    {
        Tap($"{Page}/btn_userinfo");
        LogInAs(phone);
        WaitFor(() => User.IsRegister && !Sees(Login));
        Wait(1);
        HearOut();
    }

    protected void Choose(string tab) => Press($"BtnList/{tab}/icon");

    protected void Press(string path)
    {
        Tap($"{Area}/{path}");
        Wait(0.1);
    }

    protected void Answer(bool yes = true)
    {
        Wait(0.4);
        Tap($"{Question}/{(yes ? "btnApply" : "btnCancel")}");
        Wait(0.2);
    }

    protected void FailOnce(string path, string button) => FailOnce(path, () => Press(button));

    /// <summary>Does something while the school has an error for a path.</summary>
    protected void FailOnce(string path, Action ask)
    {
        var usual = School.Faults[path];
        School.Faults[path] = new Fault { Status = 500 };
        ask();
        Wait(0.2);
        School.Faults[path] = usual;
        Assert.False(ShowTip.Instance.IsWaiting);
    }

    protected void Escape() => Visit.Hand.Press(Key.Escape);

    protected string Shown(string path) => Read($"{Area}/{path}");

    /// <summary>Types a text in the place of what a field holds.</summary>
    protected void Fill(string field, string text, string page = Area)
    {
        Tap($"{page}/{field}");
        while (Get<Field>($"{page}/{field}").Text != "")
            Visit.Hand.Press(Key.Backspace);
        Type(text);
    }
}
