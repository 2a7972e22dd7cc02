using School;
using Start;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Race;

/// <summary>The race's web pages in a real browser: what parents do there changes the hall.</summary>
public sealed class RacePagesTest : SeasonTest
{
    private readonly StandInDialog dialog = new();

    public RacePagesTest() => Settings = settings => settings with { Browser = RealPages.Browser, PictureDialog = dialog };

    private RealPages Web => new(Visit);

    [Fact]
    public void ParentsSignUpJoinTheCampAndSendAPhoto()
    {
        EnterRace("2026-12-26", SampleChild);
        var course = Global.userInfo.CurrentClassId;
        Tap($"{Steps}/registerStep/registering/btn_register");
        Press("#enter", "sign-up");
        WaitFor($"{RaceHall}/registerSuccessPanel");
        Assert.Equal((RaceTimeLine.Free, "幼儿组", course),
            (Season.raceTimeLine, Season.Race_Group, Global.userInfo.CurrentClassId));
        CloseNotices();

        MoveTo("2027-01-03");
        Tap($"{Steps}/signStep/btn_raceInfo");
        Press("#enter", "camp");
        Tap($"{RaceHall}/postInfoTipPanel/Paper/btn");
        Web.Await("document.getElementById('name')?.value == '小满'");
        Web.Touch("#photo");
        Web.Until(() => dialog.IsOpen, "the dialog");
        dialog.Choose(Path.Combine(Built.Find().WholeContent, "pictures", "race", "moments", "winners.png"));
        Web.Await("face.src.startsWith('data:')");
        Web.Touch("#girl");
        Press("#send", "profile");
        WaitFor($"{Steps}/postInfoStep/step/2/current");
        MoveTo("2027-01-03 11:00");
        Assert.Equal((RaseSignState.Complete, "女"), (Season.SpecialSignState, Season.Race_Sex));
        Assert.StartsWith("/usericon/", Season.Race_Avatar);
        Assert.DoesNotContain(Global.userInfo.UID, Season.Race_Avatar);
    }

    /// <summary>Whoever leaves before the school has answered might not be signed up.</summary>
    [Fact]
    public void APageSaysThatASlowSchoolIsStillTakingItsForm()
    {
        EnterRace("2026-12-26", SampleChild);
        Tap($"{Steps}/registerStep/registering/btn_register");
        Web.Await("document.querySelector('#enter')?.offsetWidth > 0");
        School.Faults["/data/race/sign-up"] = new Fault { Wait = TimeSpan.FromSeconds(3) };
        Web.Touch("#enter");
        Web.Await("!toast.hidden && toast.innerText.includes('正在提交')");
        PhotographOnceDrawn("slow");
        Web.Until(() => Web.View == null, "the close");
        WaitFor($"{RaceHall}/registerSuccessPanel");
    }

    [Fact]
    public void TheAwardLeadsToItsRankingAndTheHallToTheRules()
    {
        EnterRace("2027-01-18");
        Tap("Park/DivazavResult2_Tip(Clone)/btn_result");
        Web.Await("document.querySelector('.own img')?.naturalWidth > 0 && board.innerText.includes('总决赛 · 小学组')");
        Assert.Equal("9", Web.Value("tabs.children.length"));
        Press("#back", "ranks");
        CloseNotices();
        Tap($"{RaceHall}/btn_raceInfo");
        Web.Await("document.body.innerText.includes('1月16日 8:00–20:00')");
        Press("#back", "introduction");
    }

    /// <summary>Presses what closes a page.</summary>
    private void Press(string button, string page)
    {
        Web.Await($"document.querySelector('{button}')?.offsetWidth > 0");
        PhotographOnceDrawn(page);
        Web.Touch(button);
        Web.Until(() => Web.View == null, "the close");
    }

    private void PhotographOnceDrawn(string page)
    {
        var drawn = DateTime.UtcNow.AddSeconds(0.4);
        Web.Until(() => DateTime.UtcNow > drawn, "its picture");
        Photograph($"race-web-{page}");
    }
}
