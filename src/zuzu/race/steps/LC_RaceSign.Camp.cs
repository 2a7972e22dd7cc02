using Stage;

namespace Zuzu;

/// <content>The camp: signing up, the entrant's information, and booking a slot.</content>
public sealed partial class LC_RaceSign
{
    private const string selectTimeCountdownStr = "<color=#C63EFFFF>{0}小时{1}分{2}秒</color>后开始";

    /// <summary>The marks of a step.</summary>
    private const int Current = 0, Finished = 1, Failed = 2;

    private const double SecondsOfReview = 61;

    [Child("signStep")] private SceneObject signStep = null!;
    [Child("signStep/btn_raceInfo")] private Button btn_raceInfo = null!;
    [Child("postInfoStep")] private SceneObject postInfoStep = null!;
    [Child("postInfoStep/step")] private SceneObject step = null!;
    [Child("postInfoStep/btn_addTeacher")] private Button btn_addTeacher = null!;
    [Child("successStep")] private SceneObject successStep = null!;
    [Child("successStep/btn_addTeacher")] private Button btn_addTeacher1 = null!;
    [Child("successStep/btn_shareFriend")] private Button btn_shareFriend = null!;
    [Child("selectTimeStep")] private SceneObject selectTimeStep = null!;
    [Child("selectTimeStep/lock")] private SceneObject selectTimeLock = null!;
    [Child("selectTimeStep/lock/Text")] private Label txt_selectTimeCountdown = null!;
    [Child("selectTimeStep/btn_selectTime")] private Button btn_selectTime = null!;
    [Child("selectTimeStep/info")] private SceneObject selectTimeInfo = null!;
    [Child("selectTimeStep/info/group")] private Label txt_group = null!;
    [Child("selectTimeStep/info/day")] private Label txt_day = null!;
    [Child("selectTimeStep/info/hour")] private Label txt_hour = null!;

    private Motion? review;

    public void SetSpecial()
    {
        CLoseAllStepItem();
        if (Race.SpecialSignState != RaseSignState.Unregistered)
        {
            if (Race.SpecialSignState != RaseSignState.Complete)
                SetPostInfoStep();
            else
                successStep.Visible = !Race.SimulationLevelLock[0];
            SetSelectTimePanel();
            Hall.Say(CampLine());
        }
        else if (Race.IsRegisterOverTime)
            SetSignOut();
        else
        {
            signStep.Visible = true;
            Hall.Say("camp");
        }
        Hall.SetSpecial();
    }

    public void SetPostInfoStep()
    {
        postInfoStep.Visible = true;
        foreach (var group in step.Children.Skip(1))
            CloseChild(group);
        switch (Race.SpecialSignState)
        {
            case RaseSignState.Sign: StartStep1(); break;
            case RaseSignState.PostInfo: StepFinish(1); StartStep2(); break;
            case RaseSignState.PostInfoFail: RestartStep1(); FailStep2(); break;
            case RaseSignState.PostInfoSuccess:
            case RaseSignState.Complete when !Race.isShowEntrance: StepFinish(1); StepFinish(2); break;
        }
    }

    public void StartStep1() => step.Children[1].ShowOnly(Current);

    public void RestartStep1() => step.Children[1].ShowOnly(Failed);

    /// <summary>When the review should be over, the school is asked how it went.</summary>
    public void StartStep2()
    {
        step.Children[2].ShowOnly(Current);
        review?.Kill();
        review = this.Later(SecondsOfReview, () => Hall.GetDivazavRaceData());
    }

    public void FailStep2() => step.Children[2].ShowOnly(Failed);

    public void StepFinish(int stepIndex)
    {
        if (stepIndex is >= 1 and <= 3)
            step.Children[stepIndex].ShowOnly(Finished);
    }

    public void CloseChild(SceneObject group) => group.ShowOnly(-1);

    /// <summary>The booked slot, the countdown to the booking, or its button; else nothing.</summary>
    public void SetSelectTimePanel()
    {
        selectTimeInfo.Visible = Race.CanSelectTime && Race.IsSelectRace2Time;
        btn_selectTime.Object.Visible = Race.CanSelectTime && !Race.IsSelectRace2Time;
        selectTimeLock.Visible = Race.IsSelectTimeCountdown;
        selectTimeStep.Visible = Race.CanSelectTime || Race.IsSelectTimeCountdown;
        txt_group.Text = Race.Race_Group;
        txt_day.Text = $"{Race.Race2_StartTime:MM月dd日}";
        txt_hour.Text = $"{Race.Race2_StartTime:HH:mm}-{Race.Race2_EndTime:HH:mm}场次";
        if (selectTimeLock.Visible)
            StartCountdown(Race.CanSelectTime_StartTime, txt_selectTimeCountdown, selectTimeCountdownStr);
    }

    public void OpenSelectTime() => LC_HttpMgr.Instance.GetRace1TimeList(slots =>
    {
        if (Removed || slots == null)
            return;
        LC_SelectRaceTime.simpleShow(Hall.Object.Parent);
        LC_SelectRaceTime.Instance.InitItems(slots);
    });

    public void OpenRaceInfo()
    {
        if (Race.IsRegisterOverTime)
            RefuseToRegister();
        else
            Hall.OpenUrl_Train();
    }

    public void DoPostInfo() => Hall.OpenUrl_PostInfo();

    public void ShareFriend() => RaceShareUI.Instance.ShareRace(Race.Race_Name, Race.Race_Avatar, Hall.url_race);

    private static string CampLine() => Race.SpecialSignState switch
    {
        RaseSignState.Sign => "upload",
        RaseSignState.PostInfo => "review",
        RaseSignState.PostInfoFail => "upload-again",
        _ => Race.CanSelectTime && !Race.IsSelectRace2Time ? "book" : "train",
    };

    private void BindCamp()
    {
        btn_raceInfo.Clicked.Add(OpenRaceInfo);
        step.Children[1].Children[Current].Get<Button>()!.Clicked.Add(DoPostInfo);
        step.Children[1].Children[Failed].Get<Button>()!.Clicked.Add(DoPostInfo);
        btn_addTeacher.Clicked.Add(Hall.AddAfterTeacher);
        btn_addTeacher1.Clicked.Add(Hall.AddAfterTeacher);
        btn_shareFriend.Clicked.Add(ShareFriend);
        btn_selectTime.Clicked.Add(OpenSelectTime);
        selectTimeStep.PutUnder(Object.Parent);
        selectTimeStep.SiblingIndex = 2;
    }
}
