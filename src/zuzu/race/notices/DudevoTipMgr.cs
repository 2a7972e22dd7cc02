namespace Zuzu;

/// <summary>Decides which notice of the race is due, and whether a child may go into the room of a race that counts.</summary>
public sealed partial class DudevoTipMgr : SingleFramework<DudevoTipMgr>
{
    public const string Promotion = "晋级赛", Final = "总决赛";

    private const string Over = LC_RaceSign.raceFinishTip;
    private const string Done = "你已完成比赛，\n请耐心等待比赛结果\n\n如有疑问请联系辅导老师";
    private const string Forfeited = "很遗憾，由于你没有按时参加晋级赛，\n视自动放弃比赛，现在已经不能继续参赛\n\n如有疑问请联系辅导老师";

    /// <summary>What the replies call the two races in their keys.</summary>
    private const string Semi = "semi", Last = "final";

    /// <summary>What is kept under "_r_t": whose result the child has been told.</summary>
    private const int ToldPromotion = 1, ToldFinal = 2;

    private static readonly JsonData Nothing = JsonData.Parse("{}")!;

    public int divazavid;

    /// <summary>Begins the keys under which the notices of this season are ticked off.</summary>
    public string robokey = "robo";

    /// <summary>By the letters of the reply: "b" is the free practice, "h" the award.</summary>
    private readonly Dictionary<string, (DateTime Start, DateTime End)> phases = [];

    private bool _showTip;

    private static JsonData Reply => LC_RaceDataMgr.Instance.jd_race ?? Nothing;
    private static JsonData Entrant => Reply.Get("divazav_user_info") ?? Nothing;
    private static DateTime Now => NetTimeManager.Instance.NetNowTime;

    public override void Init()
    {
        Object.KeepAcrossScenes();
        foreach (var letter in "bcdefgh")
            phases[$"{letter}"] = (Now, Now);
    }

    /// <param name="isauto">Looks for news, each of which is told once; else the child wants to enter a race.</param>
    /// <returns>At the gate, true keeps the child out.</returns>
    public bool ShowDivazavEntranceTip(bool showtip, bool isauto)
    {
        _showTip = showtip;
        divazavid = Reply.Int("id");
        robokey = "robo" + divazavid;
        ReadPhases();
        return isauto ? showtip && TellNews() : KeepsOut();
    }

    /// <summary>The gate on the day of the promotion race.</summary>
    public bool ShowJJSTip()
    {
        if (is_semi_match_game_result())
            return Refuse(static () => Tell(Done, "done"));
        return Now > SlotOf(Semi).End && Now < phases["f"].End && Refuse(static () => TellSlotIsOver(Semi));
    }

    /// <summary>The gate after the promotion race.</summary>
    public bool ShowZJSTip()
    {
        if (!is_semi_match_game_result())
            return Refuse(static () => Tell(Forfeited, "forfeited"));
        if (!is_semi_match_game_result_active())
            return Refuse(() => ShowDivazavResult0Tip(Promotion));
        if (!is_semi_match_is_pass())
            return Refuse(() => ShowDivazavResult2Tip(Promotion));
        if (Entrant.IsSet("is_final_match_game_result"))
            return Refuse(static () => Tell(Done, "done"));
        if (Now > SlotOf(Last).End)
            return Refuse(static () => TellSlotIsOver(Last));
        return Now < Opening(Last) && Refuse(ShowDivazav1Tip);
    }

    public bool is_semi_match_game_result() => Entrant.IsSet("is_semi_match_game_result");

    public bool is_semi_match_is_pass() => Entrant.IsSet("semi_match_is_pass");

    public bool is_semi_match_game_result_active() => Entrant.IsSet("is_semi_match_game_result_active");

    private static (DateTime Start, DateTime End) SlotOf(string race) =>
        (Entrant.Time($"{race}_match_schedule_start"), Entrant.Time($"{race}_match_schedule_end"));

    private static DateTime Opening(string race) => SlotOf(race).Start + LC_RaceDataMgr.Gathering;

    private static void TellSlotIsOver(string race) =>
        Tell($"您的比赛时段为{SlotOf(race).Start:HH:mm}-{SlotOf(race).End:HH:mm}\n{Over}", "missed");

    /// <summary>Without "b" or "c" no rule on them applies; a later phase that is missing stays as it was.</summary>
    private void ReadPhases()
    {
        phases["b"] = phases["c"] = (Now, Now);
        foreach (var phase in Reply.Get("phase_time")?.Items ?? [])
            phases[phase.Text("phase_index")] = (phase.Time("start_datetime"), phase.Time("end_datetime"));
    }

    private bool KeepsOut()
    {
        if (Now < phases["c"].Start)
            return Refuse(() => ShowPreDivazavTip(phases["c"].Start));
        if (Now < Opening(Semi) && Now > phases["e"].End)
            return Refuse(ShowDivazav1Tip);
        if (Now <= phases["g"].End)
            return Now > phases["f"].End ? ShowZJSTip() : Now > phases["e"].End && ShowJJSTip();
        if (Entrant.Text("award_str") == "")
            return Refuse(TellItIsOver);
        ShowDivazavResult2Tip(Final);
        return true;
    }

    private bool Refuse(Action notice)
    {
        if (_showTip)
            notice();
        return true;
    }

    private bool TellNews()
    {
        var registration = Reply.Get("divazav_pre_user_info") ?? Nothing;
        if (registration.IsSet("is_pass") && registration.IsSet("is_pre_ranking_show") && Now < Reply.Time("phase_1_end_datetime")
            && TickOff("_p_t"))
        {
            ShowPreDivazavResultTip(true);
            return true;
        }
        if (registration.Keys.Contains("is_pass") && Now > phases["b"].End && Now < phases["c"].Start && TickOff("_pre_a"))
        {
            ShowPreDivazavTip(phases["c"].Start);
            return true;
        }
        if (Entrant.Keys.Contains("is_semi_match_game_result"))
            TellResult();
        return false;
    }

    private void TellResult()
    {
        if (Entrant.IsSet("is_final_match_game_result") && Now > phases["g"].End)
        {
            if (!TickOff("_r_t", ToldFinal))
                return;
            if (Entrant.IsSet("is_final_match_game_result_active"))
                ShowDivazavResult2Tip(Final);
            else
                ShowDivazavResult0Tip(Final);
        }
        else if (is_semi_match_game_result() && Now > phases["f"].End && TickOff("_r_t", ToldPromotion))
        {
            if (!is_semi_match_game_result_active())
                ShowDivazavResult0Tip(Promotion);
            else if (is_semi_match_is_pass() && Now <= phases["g"].End)
                ShowDivazavResult1Tip(Promotion);
            else
                ShowDivazavResult2Tip(Promotion);
        }
    }

    /// <summary>Notes that a notice is shown; false when it has been already.</summary>
    private bool TickOff(string notice, int mark = 1)
    {
        if (PreferencesFactory.GetInt(robokey + notice) >= mark)
            return false;
        PreferencesFactory.SetInt(robokey + notice, mark);
        return true;
    }
}
