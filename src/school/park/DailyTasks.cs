using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The park's tasks of the day. The app counts; the school pays, once, when a finished one is collected.</summary>
sealed class DailyTasks(SchoolServer school) : Area(school)
{
    private const int InOxEnergy = 1, InOxen = 2, InEnergy = 3;
    private const int SecondsToConfirm = 60;

    private static readonly Duty[] Duties =
    [
        new(Kind: 1, Target: 30, Award: 30),
        new(Kind: 2, Target: 2, Award: 50, IsHighlighted: true),
        new(Kind: 3, Target: 1, Award: 20),
    ];

    private static readonly Duty[] FestivalDuties =
    [
        new(Kind: 4, Target: 1, Award: 5, InOxEnergy),
        new(Kind: 5, Target: 2, Award: 10, InOxEnergy),
        new(Kind: 6, Target: 30, Award: 1, InOxen),
    ];

    private Festival Festival => School.Area<Festival>();

    private Duty[] DutiesOfToday => Festival.IsOpen ? [.. Duties, .. FestivalDuties] : Duties;

    private long ThisDay => SchoolCalendar.DayStart(Now);

    public override FormattableString[] Tables =>
    [
        $"""
        create table daily_tasks (user_id text not null references users on delete cascade, kind integer not null,
            day integer not null, amount integer not null, primary key (user_id, kind)) without rowid
        """,
    ];

    public override void Open(Doors doors) => doors.Api.Post("/api/activity_2021/task_data/", Who.Child, Report);

    public JsonArray Today(string user) => new([.. DutiesOfToday.Select(duty => new JsonObject
    {
        ["amount"] = Progress(user, duty),
        ["is_award_send"] = IsPaid(user, duty, ThisDay),
        ["game_task_setting"] = new JsonObject
        {
            ["game_task_type"] = duty.Kind,
            ["amount"] = duty.Target,
            ["award_type"] = duty.PaidIn,
            ["award_amount"] = duty.Award,
            ["game_task_state"] = duty.IsHighlighted ? 2 : 1,
        },
    })]);

    /// <summary>Agrees that a task has paid so much. The app asks just after collecting, maybe past midnight.</summary>
    public Answer Confirm(string user, long energy) =>
        Duties.Where(duty => duty.Award == energy)
            .Any(duty => IsPaid(user, duty, ThisDay) || IsPaid(user, duty, SchoolCalendar.DayStart(Now - SecondsToConfirm)))
            ? Answer.Done : throw Refusal.Malformed("没有这种奖励");

    private static string Source(Duty duty, long day) => $"park task {duty.Kind} {day}";

    private bool IsPaid(string user, Duty duty, long day) => duty.PaidIn == InEnergy
        ? School.Area<Energy>().HasCounted(user, Source(duty, day)) : Festival.HasGiven(user, Source(duty, day));

    private void Pay(string user, Duty duty)
    {
        var source = Source(duty, ThisDay);
        if (duty.PaidIn == InEnergy)
            School.Area<Energy>().Earn(user, source, duty.Award);
        else if (duty.PaidIn == InOxen)
            Festival.Give(user, source, oxen: duty.Award, energy: 0);
        else
            Festival.Give(user, source, oxen: 0, energy: duty.Award);
    }

    private long Progress(string user, Duty duty) =>
        Store.Number($"select amount from daily_tasks where user_id = {user} and kind = {duty.Kind} and day = {ThisDay}");

    private Answer Report(Call call)
    {
        foreach (var entry in call.Parts("task_data"))
        {
            // a run of the festival may end after its last day
            var duty = Duties.Concat(FestivalDuties).FirstOrDefault(duty => duty.Kind == entry.Number("game_task_type"))
                ?? throw Refusal.Unknown("这个任务");
            var amount = Math.Clamp(entry.Number("amount"), Progress(call.User, duty), duty.Target);
            Store.Run($"insert or replace into daily_tasks values ({call.User}, {duty.Kind}, {ThisDay}, {amount})");
            if (entry.Text("is_award_send") != "True")
                continue;
            if (amount < duty.Target || !DutiesOfToday.Contains(duty))
                throw Refusal.Malformed("任务还没有完成");
            Pay(call.User, duty);
        }
        return Answer.Done;
    }

    private sealed record Duty(int Kind, int Target, int Award, int PaidIn = InEnergy, bool IsHighlighted = false);
}
