namespace Zuzu;

/// <summary>A step of a room. The table has them sorted by room and step.</summary>
public class LC_RoomProgressInfo
{
    /// <summary>A "|" in it breaks the line.</summary>
    public string name { get; set; } = "";

    public int roomID { get; set; }

    /// <summary>The name of the group of steps that it belongs to.</summary>
    public string mode { get; set; } = "";

    /// <summary>The number of that group in its room, from 0.</summary>
    public int modeID { get; set; }

    /// <summary>The steps of all rooms.</summary>
    public static List<LC_RoomProgressInfo> ReadTable(string text = "park/steps.csv") =>
        ParkTable.Read<LC_RoomProgressInfo>(text);
}
