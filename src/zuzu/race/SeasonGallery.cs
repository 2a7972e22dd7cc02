using Stage;

namespace Zuzu;

/// <summary>Lets the gallery open those pieces of the race that no page leads to.</summary>
public sealed class SeasonGallery : Component
{
    private const int Hour = 3600;

    [Child("PostInfo")] private LC_RacePostInfo postInfo = null!;
    [Child("Moments")] private DivaZavPics moments = null!;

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

    public void NotPassed() => DudevoTipMgr.Instance.ShowPreDivazavResultTip(false);

    public void Disqualified(string race) => DudevoTipMgr.Instance.ShowDivazavResult0Tip(race);

    protected override void OnFirstFrame()
    {
        PostInfo(RaseSignState.Sign);
        Moments("5");
    }

    private static JsonData Json(object value) => JsonData.Parse(JsonData.Write(value))!;
}
