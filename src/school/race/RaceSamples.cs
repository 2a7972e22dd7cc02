namespace School.Areas;

/// <summary>Sample children that are in every season and have done whatever is past, so that any day can be seen.</summary>
sealed class RaceSamples(SchoolServer school) : Area(school)
{
    /// <summary>Their points in every game: the first passes everything, the second fails the promotion race.</summary>
    private static readonly Dictionary<string, int> Scores = new() { ["10000000009"] = 43, ["10000000010"] = 20 };

    private const double Seconds = 95.5;

    private Season Season => Season.Of(Now);
    private RaceEntries Entries => School.Area<RaceEntries>();
    private RaceResults Results => School.Area<RaceResults>();

    /// <summary>Does nothing for any other child, and leaves alone what a sample child has really played.</summary>
    public void CatchUp(string user)
    {
        if (!Scores.TryGetValue(School.Area<Accounts>().PhoneOf(user) ?? "", out var score))
            return;
        Enter(user);
        School.Area<RaceSlots>().SeatTheRest();
        var entrant = Entries.Stored(user)!;
        for (var phase = Phase.Free; phase <= Phase.Final; phase++)
            if (IsPast(entrant, phase) && Results.RunsOf(entrant, phase).Count == 0)
                foreach (var questionType in Enumerable.Range(0, phase == Phase.Camp ? 4 : 1))
                    Results.Keep(entrant, phase, questionType, new(score, Seconds));
    }

    private void Enter(string user)
    {
        Entries.Register(user);
        Store.Run($"update race_entrants set is_sample = 1 where user_id = {user}");
        if (Now < Season[Phase.Camp].Start)
            return;
        Entries.JoinCamp(user);
        Store.Run($"""
            update race_entrants set uploaded = {Season.CampRegistration.Start}
            where user_id = {user} and season = {Season.Id} and uploaded = 0
            """);
    }

    private bool IsPast(Entrant entrant, Phase phase) => RaceResults.Counts(phase)
        ? Results.TurnOf(entrant, phase) is { } turn && (Now > turn.End + RaceResults.Grace || Results.IsOver(phase))
        : Results.IsOver(phase);
}
