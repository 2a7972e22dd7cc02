namespace Zuzu;

/// <summary>
/// One step of every room: its banks ("1003_1004"), and for each strength of the rivals the weights of the banks
/// ("70_30|70_30|70_30") and the rivals' level ("3|3|6").
/// </summary>
public class RankQuestionConfig : ConfigBase
{
    public int rankLevel { get; set; }
    public string room_0_QIDs { get; set; } = "";
    public string room_0_Weight { get; set; } = "";
    public string room_0_AILv { get; set; } = "";
    public string room_1_QIDs { get; set; } = "";
    public string room_1_Weight { get; set; } = "";
    public string room_1_AILv { get; set; } = "";
    public string room_2_QIDs { get; set; } = "";
    public string room_2_Weight { get; set; } = "";
    public string room_2_AILv { get; set; } = "";
    public string room_3_QIDs { get; set; } = "";
    public string room_3_Weight { get; set; } = "";
    public string room_3_AILv { get; set; } = "";
    public string room_4_QIDs { get; set; } = "";
    public string room_4_Weight { get; set; } = "";
    public string room_4_AILv { get; set; } = "";
    public string room_5_QIDs { get; set; } = "";
    public string room_5_Weight { get; set; } = "";
    public string room_5_AILv { get; set; } = "";

    /// <summary>The banks, weights and rivals' levels of a room; null for a room that there is not.</summary>
    public string[]? ColumnsOf(int room) => room switch
    {
        0 => [room_0_QIDs, room_0_Weight, room_0_AILv],
        1 => [room_1_QIDs, room_1_Weight, room_1_AILv],
        2 => [room_2_QIDs, room_2_Weight, room_2_AILv],
        3 => [room_3_QIDs, room_3_Weight, room_3_AILv],
        4 => [room_4_QIDs, room_4_Weight, room_4_AILv],
        5 => [room_5_QIDs, room_5_Weight, room_5_AILv],
        _ => null,
    };
}
