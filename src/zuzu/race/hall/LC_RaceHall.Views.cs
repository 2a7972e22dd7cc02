using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>Which entries stand beside the step panel in the view of each phase, and the daily tasks.</content>
public sealed partial class LC_RaceHall
{
    private const double SecondsUntilTasks = 0.3;
    private const int PlaceOfFinals = 1, PlaceOfTraining = 6;

    /// <summary>Where an entry stands in the step panel when it is the thing to do.</summary>
    private static readonly Vector2 TrainingAt = new(-147, 0), RegisterInfoAt = new(-153, 0);

    [Child(Entries + "signItem")] public LC_RaceSign signItem = null!;

    [Child(Page + "Content")] private Rack rack = null!;
    [Child(Entries + "emptyItem")] private SceneObject emptyItem = null!;
    [Child(Entries + "normalPlayItem")] private SceneObject normalPlayItem = null!;
    [Child(Entries + "registerInfoItem")] private SceneObject registerInfoItem = null!;
    [Child(Entries + "registerInfoItem/btn")] private Button btn_newRaceInfo = null!;
    [Child(Entries + "simulationPlayItem")] private SceneObject simulationPlayItem = null!;
    [Child(Entries + "race1SimulationPlayItem")] private SceneObject race1SimulationPlayItem = null!;
    [Child(Entries + "finalsItem")] private SceneObject finalsItem = null!;
    [Child(Entries + "trainItem")] private LC_RaceTrain trainItem = null!;

    /// <summary>The phase whose view is on the screen.</summary>
    public RaceTimeLine selectRaceTimeLine;

    public bool isDailyTasksShow;

    private bool isinitTask = true;

    /// <summary>For a child that takes no part: how to sign up late; after that the park and the daily tasks.</summary>
    public void SetSignOut()
    {
        ShowOnly(registerInfoItem);
        isDailyTasksShow |= firstChild.Visible && Race.IsStepEnd(RacePhase.Preliminary);
        if (LC_DailyTasks.isSimpleShow())
            SetDailyTasksPosition();
        else
            this.Later(SecondsUntilTasks, SetDailyTasksPosition);
        normalPlayItem.SiblingIndex = 0;
        PutInPanel(registerInfoItem, RegisterInfoAt);
        CloseRank();
    }

    public void SetSign()
    {
        Select(RaceTimeLine.Sign, null, registerInfoItem);
        PutOnRack(registerInfoItem, emptyItem.SiblingIndex);
        CloseDailyTasks();
    }

    public void SetFree()
    {
        Select(RaceTimeLine.Free, RacePhase.Free);
        CloseDailyTasks();
    }

    public void SetRace1()
    {
        Select(RaceTimeLine.Race1, IsRace1Over ? RacePhase.Preliminary : null, race1Info);
        CloseDailyTasks();
    }

    public void SetSpecial()
    {
        if (IsEntered)
            Select(RaceTimeLine.Special, Race.SimulationLevelLock[0] ? RacePhase.Camp : null, simulationPlayItem);
        else if (Race.SpecialSignState != RaseSignState.Unregistered)
        {
            Select(RaceTimeLine.Special, null, trainItem.Object);
            trainItem.Init(isSign: true);
        }
        else
        {
            Select(RaceTimeLine.Special, null, registerInfoItem);
            if (!Race.IsRegisterOverTime)
                PutOnRack(registerInfoItem, emptyItem.SiblingIndex);
        }
    }

    public void SetSimulation() => Select(RaceTimeLine.Simulation, RacePhase.Simulation);

    public void SetRace2() => SelectRace(RaceTimeLine.Race2, RacePhase.Promotion, Race.Race2_CountdownTime);

    public void SetRace3() => SelectRace(RaceTimeLine.Race3, RacePhase.Final, Race.Race3_CountdownTime);

    public void SetAward() => Select(RaceTimeLine.Award, RacePhase.Final);

    /// <summary>Brings the panel of daily tasks over this hall, unless it is at work in the park's.</summary>
    public void SetDailyTasksPosition()
    {
        U.Log($"daily tasks over the race: {isDailyTasksShow}");
        if (LC_DailyTasks.Inst is not { } tasks)
            return;
        if (LC_GameHall.isSimpleShow())
        {
            if (LC_GameHall.Inst!.Find(nameof(LC_GameHall))!.Visible && !isinitTask)
                return;
            isinitTask = false;
        }
        tasks.Object.SiblingIndex = int.MaxValue;
        tasks.firstChild.WorldAt = emptyItem.WorldAt;
        tasks.Show(isDailyTasksShow && firstChild.Visible);
    }

    public void CloseDailyTasks() => LC_DailyTasks.Inst?.PutAway();

    private void BindEntries()
    {
        Bind(normalPlayItem, OnClick_Play);
        Bind(simulationPlayItem, PlaySimulation);
        Bind(race1SimulationPlayItem, PlaySimulationRace1);
        Bind(finalsItem, OnClick_PlayFinalsSimulation);
        btn_newRaceInfo.Clicked.Add(OpenUrl_RaceUrlItem);

        static void Bind(SceneObject entry, Action action) => entry.Children[0].Get<Button>()!.Clicked.Add(action);
    }

    /// <summary>The entries that depend on the day, whichever phase is looked at.</summary>
    private void PlaceEntries()
    {
        if (Race.SimulationLevelLock[0])
            PutInPanel(simulationPlayItem, TrainingAt);
        else
            PutOnRack(simulationPlayItem, PlaceOfTraining);
        race1SimulationPlayItem.Visible = Race.IsOpenRace1Simulation && IsRegistered;
        if (race1SimulationPlayItem.Visible)
            normalPlayItem.SiblingIndex = int.MaxValue;
        finalsItem.Visible =
            Race.IsOpenFinalsSimulation && IsEntered && Race.raceTimeLine is not (RaceTimeLine.Race2 or RaceTimeLine.Race3);
        if (finalsItem.Visible)
            finalsItem.SiblingIndex = PlaceOfFinals;
    }

    /// <param name="rankedPhase">Whose ranking stands beside the view.</param>
    /// <param name="entry">The entry that belongs to this view alone.</param>
    private void Select(RaceTimeLine view, int? rankedPhase, SceneObject? entry = null)
    {
        selectRaceTimeLine = view;
        isDailyTasksShow = false;
        signItem.Object.SiblingIndex = 0;
        ShowOnly(entry);
        if (rankedPhase is { } phase)
            OpenRank(Race.MatchType[phase]);
        else
            CloseRank();
    }

    private void SelectRace(RaceTimeLine view, int phase, DateTime opens)
    {
        Select(view, phase);
        if (Race.raceTimeLine == view && Race.Now < opens)
            finalsItem.Visible = false;
    }

    private void ShowOnly(SceneObject? entry)
    {
        foreach (var each in new[] { simulationPlayItem, trainItem.Object, race1Info, registerInfoItem })
            each.Visible = each == entry;
    }

    private void PutInPanel(SceneObject entry, Vector2 at)
    {
        entry.PutUnder(signItem.Object);
        (entry.LocalAt, entry.Size) = (at, signItem.RaceStep.Size);
    }

    private void PutOnRack(SceneObject entry, int place, float? width = null)
    {
        entry.PutUnder(rack.Object);
        (entry.SiblingIndex, entry.Size) = (place, entry.Size with { X = width ?? rack.Narrow });
    }
}
