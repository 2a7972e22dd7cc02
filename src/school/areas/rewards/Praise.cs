using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>Recordings that were found excellent. Nobody listens in this school, so only sample children have any.</summary>
sealed class Praise(SchoolServer school) : Area(school)
{
    public override FormattableString[] Tables =>
    [
        $"""
        create table praise (user_id text not null references users on delete cascade, lessons_id integer not null,
            world_id integer not null, voice text not null, is_told integer not null default 0,
            unique (user_id, lessons_id, world_id))
        """,
    ];

    public override void Open(Doors doors) => doors.Api.Post("/api/lesson/close_excellent_file_voice_pop_up/", Who.Child, call =>
    {
        Store.Run($"update praise set is_told = 1 where user_id = {call.User}");
        return Answer.Done;
    });

    public override void AddToHome(string user, JsonObject home) => home["excellent_file_voice_pop_up"] = new JsonArray(
    [
        .. Store.List($"select lessons_id, world_id from praise where user_id = {user} and not is_told order by rowid",
            static row => new JsonObject { ["lesson_id"] = $"{row.GetInt32(0)}", ["world_data_id"] = $"{row.GetInt32(1)}" }),
    ]);

    public void Give(string user, int course, int world, string voice) => Store.Run(
        $"insert or ignore into praise (user_id, lessons_id, world_id, voice) values ({user}, {course}, {world}, {voice})");

    /// <summary>The praised recordings of a course, by world.</summary>
    public Dictionary<int, string> In(string user, int course) => Store.List(
        $"select world_id, voice from praise where user_id = {user} and lessons_id = {course}",
        static row => (row.GetInt32(0), row.GetString(1))).ToDictionary();
}
