namespace Zuzu;

/// <content>What the tables say of a lesson, and what its end offers.</content>
public static partial class ToolKit
{
    /// <summary>Testers are offered everything; their invite codes begin so.</summary>
    private static readonly string[] TesterCodes = ["QA_", "PK_"];

    public static WorldInfo? GetWorldInitialData(int worldid) => DataManager.Instance.WorldsData_ById.GetValueOrDefault(worldid);

    /// <summary>The study stage of a lesson: a <see cref="PriceId"/>.</summary>
    public static int GetWorldPrice(int worldid) => GetWorldInitialData(worldid)?.price_id ?? PriceId.FirstGrade;

    public static int GetWorldRealNumber(int worldid) => GetWorldInitialData(worldid)?.worldNum ?? 1;

    public static string GetStage_Folder_Prefix_ById(int worldid) => GetStage_Folder_Prefix(GetWorldPrice(worldid));

    /// <summary>The number of a part counted from the lesson's own number; as it is when the lesson has no such part.</summary>
    public static int GetLevelRealNumber(int worldid, int levelnum)
    {
        var part = levelnum % 100;
        var isThere = GetWorldInitialData(worldid)?.levelsData?.Items.Any(level => level.Int("number") % 100 == part) == true;
        return isThere ? part + GetWorldRealNumber(worldid) * 100 : levelnum;
    }

    /// <summary>How the app version that the server recorded for the user stands to another; the same if it recorded none.</summary>
    public static VersionsCompare CompareAppV(string appv2)
    {
        var order = Version.TryParse(Global.userInfo.AppV, out var recorded) ? recorded.CompareTo(Version.Parse(appv2)) : 0;
        return order < 0 ? VersionsCompare.OldVersion : order > 0 ? VersionsCompare.NewVersion : VersionsCompare.SameVersion;
    }

    /// <summary>Whether the end of the selected lesson offers its card: not to a child that has it.</summary>
    public static bool isShowCard() => IsOffered("KP_", static player => player.CardSum);

    /// <summary>Whether the end of the selected lesson offers its gift.</summary>
    public static bool isShowGift() => IsOffered("TB_", static player => player.GiftSum);

    /// <summary>Reads a number aloud.</summary>
    public static void ReadNumber(int num, Action? callBack = null) => DataManager.Instance.ReadNumber_New(num, callBack);

    private static bool IsOffered(string kind, Func<Player, string> collected) =>
        TesterCodes.Any(Global.userInfo.Invite.Contains)
        || !collected(GameManager.Instance!.Player!).Split(',').Contains($"{kind}{GameManager.Instance.Worlds.Selected!.number}");
}
