using System.Text.Json.Nodes;

namespace School;

/// <summary>What a child has done of one lesson. Times are Unix seconds, 0 for never.</summary>
sealed record Studied(
    int Course, int World, long ReportTime = 0, long ReadTime = 0,
    string Voice = "", long VoiceTime = 0, string Photos = "", long PhotosTime = 0)
{
    public bool IsLearned => ReportTime > 0;

    /// <summary>The record as the course pages read it.</summary>
    /// <param name="excellent">The recording that was praised, if there is one.</param>
    public JsonObject Record(string? excellent) => new()
    {
        ["id"] = World,
        ["report_create"] = IsLearned,
        ["report_create_time"] = ReportTime,
        ["read_time"] = ReadTime,
        ["voice_speak"] = Voice,
        ["excellent_file_voice"] = excellent ?? "",
        ["voice_time"] = VoiceTime,
        ["exercise_read"] = Photos,
        ["exercise_time"] = PhotosTime,
    };
}
