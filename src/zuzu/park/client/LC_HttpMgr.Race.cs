using Table = System.Collections.Generic.Dictionary<string, object>;

namespace Zuzu;

/// <content>The race.</content>
public sealed partial class LC_HttpMgr
{
    private static string URL_get_divazavRace => Api + "divazav/app_home2/";
    private static string URL_get_divazavRaceRank => Api + "divazav/app_game_ranking/";
    private static string URL_get_divazavRaceFinishRank => Api + "divazav/h5_game_ranking/";
    private static string URL_get_gameResult => Api + "divazav/game_result/";
    private static string URL_post_gameResult => URL_get_gameResult;
    private static string URL_get_promotion_schedule_list => Api + "divazav/promotion_schedule_list/";
    private static string URL_Post_user_promotion_schedule_update => Api + "divazav/user_promotion_schedule_update/";

    public void GetDivazavRace(Action<JsonData?>? _successCall, bool showTip = false) =>
        Get(Query(URL_get_divazavRace, User, Book), _successCall, showTip);

    public void GetDivazavRaceRank(Action<JsonData?>? _successCall, bool showTip = false) =>
        Get(Query(URL_get_divazavRaceRank, User, Book), _successCall, showTip);

    public void GetDivazavRaceFinishRank(
        int match_type, int question_type, Action<JsonData?>? _successCall, bool showTip = false) =>
        Get(Query(URL_get_divazavRaceFinishRank, User, ("match_type", match_type), ("question_type", question_type), Book),
            _successCall, showTip);

    public void GetDivazavRaceResult(Action<JsonData?>? _successCall, bool showTip = false) =>
        Get(Query(URL_get_gameResult, User, Book), _successCall, showTip);

    /// <summary>The times at which the first round can be run.</summary>
    public void GetRace1TimeList(Action<JsonData?>? _successCall) =>
        Get(Query(URL_get_promotion_schedule_list, User, Book), _successCall, showTip: true);

    public void PostRace1TimeSelect(Table parames, Action<JsonData>? _successCall) =>
        Post(URL_Post_user_promotion_schedule_update, parames, _successCall, showTip: true);

    /// <summary>Never covers the page, whatever is asked for.</summary>
    /// <param name="lost">Called when the result has not reached the school.</param>
    /// <param name="refused">Called when the school does not take it.</param>
    public void PostDivazavRaceResult(
        Table parames, Action<JsonData>? _successCall, bool showTip = false, Action? lost = null, Action? refused = null) =>
        Send(URL_post_gameResult, parames, HoldsTwenty, reply => _successCall?.Invoke(reply), showTip: false, lost, refused);
}
