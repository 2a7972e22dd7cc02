using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>
/// Energy that children earn by learning and later spend. It waits in a bottle until the mascot has drunk it.
/// Every gain has a source and counts once.
/// </summary>
sealed class Energy(SchoolServer school) : Area(school)
{
    private const int ForSharingCard = 20;
    private const int ForSharingReport = 10;

    public override FormattableString[] Tables =>
    [
        $"""
        create table energy (user_id text not null references users on delete cascade, source text not null,
            amount integer not null, at integer not null, primary key (user_id, source)) without rowid
        """,
        $"""
        create table drunk_energy (user_id text primary key references users on delete cascade,
            amount integer not null) without rowid
        """,
    ];

    public override void Open(Doors doors)
    {
        doors.Api.Get("/api/lesson/energy_grade/", Who.Child, Grade);
        doors.Api.Get("/api/lesson/drink_energy/", Who.Child, Drink);
        doors.Api.Post("/api/member/share_energy/", Who.Child, Share);
    }

    /// <summary>Raises what a source has given to the amount, and tells how much that was.</summary>
    public int Earn(string user, string source, int amount)
    {
        var before = (int)Store.Number($"select amount from energy where user_id = {user} and source = {source}");
        if (amount <= before)
            return 0;
        Store.Run($"insert or replace into energy values ({user}, {source}, {amount}, {Now})");
        return amount - before;
    }

    public bool HasEarned(string user, string source) =>
        Store.Has($"select 1 from energy where user_id = {user} and source = {source}");

    /// <summary>The source for sharing a lesson's card: kind 6 for the little teacher's, 7 for the exercises'.</summary>
    public static string CardShare(long course, long lesson, int kind) => $"share {course} {lesson} {kind}";

    private Answer Grade(Call call)
    {
        var earned = Earned(call.User);
        var drunk = Store.Number($"select amount from drunk_energy where user_id = {call.User}");
        return new JsonObject
        {
            ["energy_small"] = new JsonArray(0, 500, 1500, 3500, 6500, 10000),
            ["zuzu_energy"] = drunk,
            ["float_energy"] = earned - drunk,
            ["energy"] = Store.Number($"select sum(amount) from energy where user_id = {call.User}"),
        };
    }

    private Answer Drink(Call call)
    {
        Store.Run($"insert or replace into drunk_energy values ({call.User}, {Earned(call.User)})");
        return Answer.Done;
    }

    private long Earned(string user) =>
        Store.Number($"select sum(amount) from energy where user_id = {user} and amount > 0");

    /// <summary>A card is rewarded once, and how much it gives is not for the app to say. Old packages name no class.</summary>
    private Answer Share(Call call)
    {
        var lesson = call.Number("chapter");
        var isOld = call.Text("lessons_id") == "";
        var course = School.Courses.All
            .Where(course => isOld ? course.Type == Course.OldPackage : course.Id == call.Number("lessons_id"))
            .FirstOrDefault(course => course.Lessons.Any(known => known.Number == lesson)) ?? throw Refusal.Unknown("这节课");
        return new JsonObject
        {
            ["new_energy"] = isOld
                ? Earn(call.User, $"report {call.Number("price_id")} {lesson}", ForSharingReport)
                : Earn(call.User, CardShare(course.Id, lesson, call.Text("energy_type") == "7" ? 7 : 6), ForSharingCard),
        };
    }
}
