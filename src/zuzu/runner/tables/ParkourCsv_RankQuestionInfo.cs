namespace Zuzu;

/// <summary>Which banks each step of each room draws from, and how strong its rivals are.</summary>
public sealed class ParkourCsv_RankQuestionInfo : CsvReader<RankQuestionConfig, ParkourCsv_RankQuestionInfo>
{
    /// <summary>The row that serves every step without banks of its own.</summary>
    public const int EndRow = 99;

    private const int UsualWeight = 100;

    public Dictionary<int, RankQuestionConfig> configDics { get; private set; } = [];

    protected override string TableName => "PackourRankQuestion";

    /// <summary>The row of a step; the three entries get a room's banks, weights and timings.</summary>
    public RankQuestionConfig? GetSceneInfoByID(int _rankLevel, int _roomID, string[] _strsInfo)
    {
        if (!configDics.TryGetValue(_rankLevel, out var row))
            return null;
        row.ColumnsOf(_roomID)?.CopyTo(_strsInfo, 0);
        if (_rankLevel == EndRow && _roomID == LC_PersistentData.LastRoom)
            _strsInfo[0] = string.Join('_', row.room_0_QIDs, row.room_1_QIDs, row.room_2_QIDs, row.room_3_QIDs, row.room_5_QIDs);
        return row;
    }

    /// <summary>Adds the banks of a step and their weights, and names the level of its rivals if the table does.</summary>
    /// <param name="grade">The strength of the rivals in this room, 0 to 2; a column with fewer parts gives its last.</param>
    public void GetQuestionsInfoByCSV(int levle, int roomID, int grade, List<int> questionIDs, List<int> weights, ref string aiLv)
    {
        string[] columns = ["", "", ""];
        if (GetSceneInfoByID(levle, roomID, columns) == null || columns[0] == "")
        {
            GetSceneInfoByID(EndRow, roomID, columns);
            ParkourGlobalData.isEndLv = true;
        }
        questionIDs.AddRange([.. Numbers(columns[0], QuestionAttribute.DefaultBank).Except(questionIDs)]);
        weights.AddRange(Numbers(PartFor(grade, columns[1]) ?? "", UsualWeight));
        aiLv = PartFor(grade, columns[2]) ?? aiLv;
    }

    protected override void LoadOver() => configDics = IndexBy(row => row.rankLevel);

    private static string? PartFor(int grade, string column) =>
        column.Split('|', StringSplitOptions.RemoveEmptyEntries).Take(grade + 1).LastOrDefault();

    private static IEnumerable<int> Numbers(string list, int otherwise) =>
        list.Split('_', StringSplitOptions.RemoveEmptyEntries)
            .Select(part => int.TryParse(part, out var number) ? number : otherwise);
}
