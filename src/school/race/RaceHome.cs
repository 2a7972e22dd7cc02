using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>Tells the race's hall everything in one reply: the season's calendar, and how far the child has come.</summary>
sealed class RaceHome(SchoolServer school) : Area(school)
{
    private const string Introduction = "/activity/divazav-introduce";

    /// <summary>The contact is no person: its code leads to the introduction.</summary>
    private const string Contact = "比赛说明";

    private static readonly (string Name, string Animal)[] Rivals =
    [
        ("大熊猫", "panda"), ("小狮子", "lion"), ("小老虎", "tiger-face"), ("小棕熊", "bear"), ("小狐狸", "fox"),
        ("小考拉", "koala"), ("小青蛙", "frog"), ("小兔子", "rabbit-face"), ("小猴子", "monkey-face"),
    ];

    private Season Season => Season.Of(Now);
    private RaceResults Results => School.Area<RaceResults>();
    private string Code => School.Area<PageCodes>().PathOf(Introduction);

    public override void Open(Doors doors)
    {
        doors.Api.Get("/api/divazav/app_home2/", Who.Child, Home);
        doors.Pages.Get("/data/race/season", Who.Anyone, _ => Dates());
    }

    private Answer Home(Call call)
    {
        var entrant = School.Area<RaceEntries>().Of(call.User);
        var tries = entrant == null ? [] : Results.RunsOf(entrant, Phase.Preliminary);
        var home = Calendar();
        home["is_show"] = School.Area<RaceEntries>().IsShownTo(call.User);
        home["wechat_cfg__wechat"] = Contact;
        home["wechat_cfg__qr_image"] = Code;
        home["wechat_cfg_pre__teacher_name"] = Contact;
        home["wechat_cfg_pre__qr_image"] = Code;
        home["fake_names"] = new JsonArray([.. Rivals.Select(rival =>
            new JsonObject { ["full_name"] = rival.Name, ["image"] = $"/pictures/animal/{rival.Animal}.png" })]);
        home["pre_game_results"] = new JsonArray([.. tries.Select(run =>
            new JsonObject { ["result"] = run.Score, ["time_used"] = run.Seconds })]);
        home["divazav_pre_user_info"] = entrant is { IsRegistered: true } ? Registration(entrant) : [];
        home["divazav_user_info"] = entrant == null ? [] : Record(entrant);
        return home;
    }

    private JsonObject Calendar()
    {
        var calendar = new JsonObject
        {
            ["id"] = Season.Id,
            ["phase_time"] = new JsonArray([.. Enum.GetValues<Phase>().Select(Row)]),
            ["phase_1_end_datetime"] = $"{Season.CampRegistration.End}",
            ["datetime_pre_entry_show"] = $"{Season.PreliminaryRanking}",
        };
        Write(calendar, "datetime_pre_entry_start", "datetime_pre_entry_end", Season[Phase.Free]);
        Write(calendar, "datetime_start_g1", "datetime_end_g1", Season.FinalsSimulation);
        Write(calendar, "jjs_start_datetime", "jjs_end_datetime", Season.Booking);
        for (var questionType = 0; questionType < 4; questionType++)
            calendar[$"question_{questionType}_start"] = $"{Season.LevelOpens(questionType)}";
        return calendar;

        JsonObject Row(Phase phase) => Write(new()
        {
            ["phase_name"] = Season.NameOf(phase),
            ["phase_index"] = $"{(char)('a' + (int)phase)}",
            ["game_result_phase"] = (int)phase,
        }, "start_datetime", "end_datetime", Season[phase]);
    }

    private JsonObject Registration(Entrant entrant) => new()
    {
        ["is_pass"] = Results.IsOver(Phase.Preliminary) && Results.PassesPreliminary(entrant),
        ["is_pre_ranking_show"] = Now >= Season.PreliminaryRanking,
    };

    private JsonObject Record(Entrant entrant)
    {
        var record = new JsonObject
        {
            ["id"] = entrant.Id,
            ["game_stage"] = entrant.Group,
            ["full_name"] = entrant.Name,
            ["gender"] = entrant.Sex,
            ["image"] = entrant.Face,
            ["code_number"] = entrant.Number,
            ["is_info_upload"] = entrant.Uploaded != 0,
            ["info_confirm_stage"] = entrant.Review(Now),
            ["show_entrance"] = entrant.Review(Now) == 2,
            ["is_training_camp"] = entrant.IsInCamp,
            ["wechat_cfg_after"] =
                new JsonObject { ["wechat_cfg_after__wechat"] = Contact, ["wechat_cfg_after__qr_image"] = Code },
            ["promotion_schedule"] = Schedule(Results.TurnOf(entrant, Phase.Promotion), RaceSlots.RoomOf(entrant.Slot ?? 0)),
            ["final_schedule"] = Schedule(Results.TurnOf(entrant, Phase.Final), "Zuzu总决赛赛场"),
            ["semi_match_is_pass"] = Results.IsPromoted(entrant),
            ["award_str"] = Results.AwardOf(entrant),
        };
        WriteRace(record, "semi", entrant, Phase.Promotion);
        WriteRace(record, "final", entrant, Phase.Final);
        return record;
    }

    private void WriteRace(JsonObject record, string name, Entrant entrant, Phase race)
    {
        var run = Results.RunsOf(entrant, race).FirstOrDefault();
        Write(record, $"{name}_match_schedule_start", $"{name}_match_schedule_end", Results.TurnOf(entrant, race));
        record[$"is_{name}_match_game_result"] = run != null;
        record[$"is_{name}_match_game_result_active"] = run != null;
        record[$"{name}_match_ranking"] = School.Area<RaceRankings>().PlaceOf(entrant, race);
        record[$"{name}_match_result"] = run?.Score ?? 0;
        record[$"{name}_match_time_used"] = FormattableString.Invariant($"{run?.Seconds ?? 0}");
    }

    private static JsonObject Schedule(Stretch? turn, string room) =>
        turn == null ? [] : Write(new() { ["name"] = room }, "datetime_start", "datetime_end", turn);

    private static JsonObject Write(JsonObject record, string start, string end, Stretch? stretch)
    {
        (record[start], record[end]) = ($"{stretch?.Start}", $"{stretch?.End}");
        return record;
    }

    /// <summary>For the web pages; in the week of rest, those of the next season.</summary>
    private JsonObject Dates()
    {
        var season = Season.Whole.Holds(Now) ? Season : Season.Next;
        var dates = new JsonObject();
        foreach (var phase in Enum.GetValues<Phase>())
        {
            var (start, end) = (SchoolCalendar.Moment(season[phase].Start), SchoolCalendar.Moment(season[phase].End));
            dates[$"{phase}"] = start.Date == end.Date ? $"{start:M月d日 H:mm}–{end:H:mm}" : $"{start:M月d日}–{end:M月d日}";
        }
        return dates;
    }
}
