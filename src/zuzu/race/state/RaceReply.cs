using System.Globalization;

namespace Zuzu;

/// <summary>Reads the values of the race's replies, and finds out beforehand whether one can be read to its end.</summary>
public static class RaceReply
{
    /// <summary>The member as a time in Beijing; it comes as Unix seconds.</summary>
    public static DateTime Time(this JsonData record, string key) => ToolKit.ConvertStringToDateTime(record.Text(key));

    /// <summary>The member as a decimal number; 0 when it is none.</summary>
    public static float Decimal(this JsonData record, string key) => NumberOf(record.Text(key)) is { } value ? (float)value : 0;

    public static bool IsSet(this JsonData record, string key) => record.Text(key) == "True";

    /// <summary>Raises a <see cref="ReplyException"/> for a home reply that lacks something or holds nonsense.</summary>
    internal static void Check(JsonData home)
    {
        NeedKeys(home, "id", "is_show", "wechat_cfg__wechat", "wechat_cfg__qr_image", "wechat_cfg_pre__teacher_name",
            "wechat_cfg_pre__qr_image");
        NeedNumbers(home, "phase_1_end_datetime", "question_0_start", "question_1_start", "question_2_start", "question_3_start",
            "datetime_pre_entry_start", "datetime_pre_entry_end", "datetime_pre_entry_show", "datetime_start_g1",
            "datetime_end_g1", "jjs_start_datetime", "jjs_end_datetime");
        Need(List(home, "phase_time").Count >= RacePhase.Count, "phase_time");
        foreach (var phase in home["phase_time"].Items)
        {
            NeedKeys(phase, "phase_name");
            NeedNumbers(phase, "start_datetime", "end_datetime", "game_result_phase");
        }
        foreach (var rival in List(home, "fake_names").Items)
            NeedKeys(rival, "full_name", "image");
        foreach (var run in List(home, "pre_game_results").Items)
            NeedNumbers(run, "result", "time_used");
        Need(home["divazav_pre_user_info"].IsObject, "divazav_pre_user_info");
        Need(home["divazav_user_info"].IsObject, "divazav_user_info");
        if (home["divazav_user_info"] is { Count: > 0 } entrant)
            CheckEntrant(entrant);
    }

    private static void CheckEntrant(JsonData entrant)
    {
        NeedKeys(entrant, "id", "game_stage", "full_name", "gender", "image", "code_number", "is_info_upload",
            "info_confirm_stage", "show_entrance", "is_training_camp", "promotion_schedule", "final_schedule");
        foreach (var slot in new[] { entrant["promotion_schedule"], entrant["final_schedule"] })
            if (slot.Get("datetime_start") != null)
                NeedNumbers(slot, "datetime_start", "datetime_end");
    }

    private static JsonData List(JsonData record, string key)
    {
        Need(record[key].IsArray, key);
        return record[key];
    }

    private static void NeedKeys(JsonData record, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            Need(record.Keys.Contains(key), key);
    }

    /// <summary>An empty text counts as 0.</summary>
    private static void NeedNumbers(JsonData record, params ReadOnlySpan<string> keys)
    {
        NeedKeys(record, keys);
        foreach (var key in keys)
            Need(NumberOf(record.Text(key, "0")) != null, key);
    }

    private static double? NumberOf(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out var value) && double.IsFinite(value) ? value : null;

    private static void Need(bool holds, string key)
    {
        if (!holds)
            throw new ReplyException($"the race's reply has no usable '{key}'");
    }
}
