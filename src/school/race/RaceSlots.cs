using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The times at which the promotion race is run, and who has booked which.</summary>
sealed class RaceSlots(SchoolServer school) : Area(school)
{
    private const int Places = 20;

    private Season Season => Season.Of(Now);

    private static IEnumerable<int> All => Enumerable.Range(0, Season.Slots);

    public override void Open(Doors doors)
    {
        doors.Api.Get("/api/divazav/promotion_schedule_list/", Who.Child, _ => List());
        doors.Api.Post("/api/divazav/user_promotion_schedule_update/", Who.Child, Book);
    }

    public static string RoomOf(int slot) => $"Zuzu{"一二三四"[slot]}号赛场";

    /// <summary>Once booking has closed, whoever has not booked gets the first slot with room.</summary>
    public void SeatTheRest()
    {
        if (Now <= Season.Booking.End)
            return;
        var waiting = Store.List(
            $"select id from race_entrants where season = {Season.Id} and slot is null and in_camp order by id",
            static row => row.GetInt64(0));
        foreach (var entrant in waiting)
            if (All.FirstOrDefault(slot => Left(slot) > 0, -1) is >= 0 and var free)
                Seat(entrant, free);
    }

    private long IdOf(int slot) => Season.Id * 10L + slot + 1;

    private long Left(int slot) =>
        Places - Store.Number($"select count(*) from race_entrants where season = {Season.Id} and slot = {slot}");

    private void Seat(long entrant, int slot) => Store.Run($"update race_entrants set slot = {slot} where id = {entrant}");

    private JsonArray List() =>
    [
        .. All.Select(slot => new JsonObject
        {
            ["id"] = IdOf(slot),
            ["amount_left"] = Left(slot),
            ["datetime_start"] = $"{Season.Slot(slot).Start}",
            ["datetime_end"] = $"{Season.Slot(slot).End}",
        }),
    ];

    private Answer Book(Call call)
    {
        var slot = All.FirstOrDefault(slot => IdOf(slot) == call.Number("promotion_schedule_id"), -1);
        if (slot < 0)
            throw Refusal.Unknown("这个场次");
        if (School.Area<RaceEntries>().Of(call.User) is not { IsInCamp: true } entrant)
            return new Answer(301, "请先报名特训营");
        if (entrant.Slot == slot)
            return Answer.Done;
        if (!Season.Booking.Holds(Now))
            return new Answer(301, "现在不能选场次");
        if (Left(slot) <= 0)
            return new Answer(301, "这一场已报满");
        Seat(entrant.Id, slot);
        return Answer.Done;
    }
}
