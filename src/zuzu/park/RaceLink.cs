namespace Zuzu;

/// <summary>Where the park's pages touch the race, whose training runs they host. The race's pages fill this in.</summary>
public static class RaceLink
{
    /// <summary>A run may have changed the race's ranking.</summary>
    public static bool isNeedRefreshRank;

    /// <summary>Opens the room of the training camp.</summary>
    public static Action? OpenTrainingRoom { get; set; }

    /// <summary>Seats the child in the room of the training camp again.</summary>
    public static void ReturnToTraining()
    {
        OpenTrainingRoom?.Invoke();
        Nimbo_Messager.Instance.TriggerMessage(new Msg_PlayerJoin(LC_PersistentData.Instance.SelfInfo!));
    }
}
