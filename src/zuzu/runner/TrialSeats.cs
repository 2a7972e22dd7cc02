namespace Zuzu;

/// <summary>Seats the child with three computer players when a run is started without the park.</summary>
internal static class TrialSeats
{
    private static readonly string[] rivals = ["小糖果", "棉花糖", "跳跳兔"];

    public static void FillIfEmpty(LC_PersistentData park) => park.Sites ??= [park.SelfInfo ?? Child(), .. rivals.Select(Rival)];

    private static LC_PlayerInfo Child() => new() { id = Global.userInfo.UID, name = "小学童", sex = Sex_Type.Boy, headIcon = "-1" };

    private static LC_PlayerInfo Rival(string name, int number) => new()
    {
        id = $"AI_0_{number + 1}",
        name = name,
        sex = (Sex_Type)(number % 2),
        character = number + 1,
        headIcon = $"{number}",
    };
}
