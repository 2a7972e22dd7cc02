namespace Zuzu;

/// <summary>Where the park's pages touch the race, whose training runs they host. The race's pages fill this in.</summary>
public static class RaceLink
{
    /// <summary>A run may have changed the race's ranking.</summary>
    public static bool isNeedRefreshRank;

    /// <summary>The name that the child has in the race.</summary>
    public static string Race_Name { get; set; } = "";

    /// <summary>The hall of the race has been made and is shown.</summary>
    public static Func<bool> IsHallShown { get; set; } = static () => false;

    /// <summary>What the school is told of a training run besides its time.</summary>
    public static (int MatchType, int QuestionType, int Stage) Training { get; set; }

    /// <summary>Shows the hall of the race; without a race, that of the park.</summary>
    public static Action ShowHall { get; set; } = static () =>
    {
        LC_GameHall.Instance.Show();
        ShowTip.Instance.SayNotYet();
    };

    /// <summary>Opens the room of the training camp.</summary>
    public static Action? OpenTrainingRoom { get; set; }

    /// <summary>Seats the child in the room of the training camp again.</summary>
    public static void ReturnToTraining()
    {
        OpenTrainingRoom?.Invoke();
        Nimbo_Messager.Instance.TriggerMessage(new Msg_PlayerJoin(LC_PersistentData.Instance.SelfInfo!));
    }
}
