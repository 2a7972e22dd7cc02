using Stage;

namespace Zuzu;

/// <summary>Lets the gallery open those pieces of the race that no page leads to.</summary>
public sealed class SeasonGallery : Component
{
    private const int Hour = 3600;

    [Child("PostInfo")] private LC_RacePostInfo postInfo = null!;
    [Child("Moments")] private DivaZavPics moments = null!;
    [Child("Block/Paper/Train")] private LC_RaceTrain train = null!;

    /// <summary>The name of the text that lists the photos.</summary>
    public string photos = "";

    public void PostInfo(RaseSignState state) => postInfo.Init(state);

    public void Moments(string stage) => moments.InitUI(JsonData.Parse(Library.Text(photos))!, stage);

    public void Popup(string popup_type) =>
        DivaZavTip.Make(Json(new { id = 0, popup_type, popup_body = "快去赛场看看吧！", btn_str = "去看看" }), Object);

    /// <param name="hours">Until the camp begins; the simulation begins two days later.</param>
    public void BeforePhase(int hours)
    {
        var (race, camp) = (LC_RaceDataMgr.Instance, NetTimeManager.Instance.UnixNow + hours * Hour);
        var reply = race.jd_race;
        race.jd_race = Json(new { phase_time = new[] { Phase("d", camp), Phase("e", camp + 48 * Hour) } });
        DudevoTipMgr.Instance.ShowDivazavTip();
        race.jd_race = reply;

        static object Phase(string phase_index, long start_datetime) => new { phase_index, start_datetime };
    }

    /// <summary>The camp's block as a child would see it that has not applied.</summary>
    public void Train()
    {
        train.Object.Parent!.Parent!.Visible = true;
        train.Init(isSign: false);
    }

    /// <summary>The result that a room makes up; here its buttons only put it away.</summary>
    public void Result()
    {
        LC_RaceDataMgr.Instance.isRealRace = false;
        LC_RaceRoom.Open(RaceTimeLine.Race1, isFinals: false);
        LC_RaceRoom.Instance.RaceComplete();
        var result = LC_RaceComplete.Instance.Object;
        result.All<Button>().ForEach(button => button.Object.OnPress(result.Remove));
        result.All<Escape>().ForEach(static escape => escape.Enabled = false);
    }

    public void NotPassed() => DudevoTipMgr.Instance.ShowPreDivazavResultTip(false);

    public void Disqualified(string race) => DudevoTipMgr.Instance.ShowDivazavResult0Tip(race);

    public void ShareCard() => InTheHall(static hall =>
    {
        MakeUpEntrant();
        LC_RaceCardShareUI.Instance.CardShare(path => hall.Share(path, (int)ShareTarget.Moments));
    });

    /// <summary>The room of a rehearsal, as it takes a child back that has left its game.</summary>
    public void BackRoom() => InTheHall(static hall =>
    {
        hall.PlaySimulationRace1();
        LC_RaceRoom.Instance.Hide();
        LC_RaceRoom.Instance.BackRoom();
    });

    protected override void OnFirstFrame()
    {
        PostInfo(RaseSignState.Sign);
        Moments("5");
    }

    private static void InTheHall(Action<LC_RaceHall> then) => ParkSamples.InTheHall(_ =>
    {
        LC_HttpMgr.Instance.IsRaceShow = true;
        LC_RaceHall.Open();
        Engine.Start(WhenDrawn(LC_RaceHall.Instance, then), LC_RaceHall.Instance);
    });

    private static IEnumerator<Wait> WhenDrawn(LC_RaceHall hall, Action<LC_RaceHall> then)
    {
        yield return Wait.Until(() => hall.signItem.Object.Visible);
        hall.isDailyTasksShow = false;
        hall.CloseDailyTasks();
        then(hall);
    }

    private static void MakeUpEntrant()
    {
        var race = LC_RaceDataMgr.Instance;
        var day = race.PhaseStartTime[RacePhase.Promotion];
        (race.SpecialSignState, race.Race2_StartTime, race.Race2_EndTime) = (RaseSignState.Complete, day, day.AddHours(3));
        (race.Race_Name, race.race_Sex, race.Race_CodeNumber) = ("朵朵", 0, "DZ0001");
    }

    private static JsonData Json(object value) => JsonData.Parse(JsonData.Write(value))!;
}
