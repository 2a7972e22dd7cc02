using System.Globalization;

namespace Zuzu;

/// <summary>Makes the levels of a race of the rows of its table, and draws its questions from them.</summary>
public sealed class PK_QuestionMgr : SingleFramework<PK_QuestionMgr>
{
    private const int FirstRowId = 1000, SkyRowId = 1234, SkyLevel = 4, SkyScore = 3;

    /// <summary>What is made up beyond a group's own questions, for the sky, when the banks are not there.</summary>
    private const int Spare = 6;

    /// <summary>The levels, from the first on.</summary>
    public readonly List<PK_QClass> list_pkQClass = [];

    /// <summary>The rows that they are made of.</summary>
    public readonly List<PK_QuestionAttribute> list_Pk_NeedQAttributes = [];

    /// <summary>A row of the contest's table; the log says so if there is none.</summary>
    public static PK_QuestionAttributeNew? RowOf(int id)
    {
        var row = PKCsv_QuestionInfoNew.Instance.GetQuestionAttributeNewByID(id);
        if (row == null)
            U.Log($"CSV配置表中不存在当前ID的题目配置！  ID: {id}");
        return row;
    }

    /// <summary>The points of a right answer in a level of such a row.</summary>
    public static int ScoreOf(PK_QuestionAttributeNew row, int level) => row.QScore == "" ? level : Whole(row.QScore);

    /// <summary>Builds the levels from the season's table.</summary>
    public void HandleNowPKQInfos()
    {
        list_Pk_NeedQAttributes.Clear();
        list_Pk_NeedQAttributes.AddRange(PKCsv_QuestionInfo.Instance.ConfigList.Where(static row =>
            row.IsTraining == 1 == PKA_GlobalData.isTraining && row.QGrade == PKA_GlobalData.nowGrade
            && (!PKA_GlobalData.isTraining || row.QScore == PKA_GlobalData.nowScore)));
        BuildLevels();
    }

    /// <summary>Builds the levels from a row of the contest's table.</summary>
    public void HandleNowPKQInfosNew(int _id)
    {
        list_Pk_NeedQAttributes.Clear();
        if (RowOf(_id) is not { } row)
            return;
        HandlePK_QuestionAttributeNew(row);
        BuildLevels();
    }

    /// <summary>Cuts a row of the contest's table into a row for each level.</summary>
    public void HandlePK_QuestionAttributeNew(PK_QuestionAttributeNew _newAttribute)
    {
        var row = _newAttribute;
        Add(1, row.QIDs_1, row.QCount_1, row.QTime_1, row.AIAnsTime_1);
        Add(2, row.QIDs_2, row.QCount_2, row.QTime_2, row.AIAnsTime_2);
        Add(3, row.QIDs_3, row.QCount_3, row.QTime_3, row.AIAnsTime_3);
        if (row.IsHaveMysteriousSpace == 1)
            Add(SkyLevel, row.QIDs_4, "", "", "");

        void Add(int level, string banks, string count, string time, string rivalsTime) => list_Pk_NeedQAttributes.Add(new()
        {
            ID = level == SkyLevel ? SkyRowId : FirstRowId + level,
            IsTraining = row.IsHaveMysteriousSpace,
            QScore = level == SkyLevel ? SkyScore : ScoreOf(row, level),
            QLevel = level,
            AI_CorrectRate = row.AI_CorrectRate,
            QIds = banks,
            QCount = count,
            QTime = time,
            AIAnsTime = rivalsTime,
        });
    }

    /// <summary>Adds the level of a row: groups between "/" are all asked, of those between "|" one.</summary>
    public void SetQInfoByIDs(PK_QuestionAttribute _QAttribute)
    {
        var row = _QAttribute;
        var level = new PK_QClass { isRandom = !row.QIds.Contains('/') };
        var (counts, rivalsTimes) = (Pieces(row.QCount, '/'), Pieces(row.AIAnsTime, '_'));
        foreach (var (place, banks) in Pieces(row.QIds, level.isRandom ? '|' : '/').Index())
        {
            var group = new PK_QuestionInfo
            {
                score = row.QScore,
                level = row.QLevel,
                count = Whole(level.isRandom ? row.QCount : counts.ElementAtOrDefault(place)),
                time = Whole(row.QTime),
                AICorrectRate = row.AI_CorrectRate,
                AIAnsTimeMin = Seconds(rivalsTimes.ElementAtOrDefault(0)),
                AIAnsTimeMax = Seconds(rivalsTimes.ElementAtOrDefault(1)),
            };
            foreach (var bank in Pieces(banks, '_').TakeWhile(bank => !group.list_strIDs.Contains(bank)))
                AddBank(level, group, bank);
            level.list_PKQinfos.Add(group);
        }
        list_pkQClass.Add(level);
    }

    /// <summary>Draws the questions of the race. In a match the last level is kept for the sky.</summary>
    public void GetAllQuestions()
    {
        foreach (var level in list_pkQClass.SkipLast(PKA_GlobalData.isTraining ? 0 : 1))
            level.GetAllQuestionOneLevel();
    }

    /// <summary>One more question of a level, or of the nearest that there is, and its points; null if it has none.</summary>
    public QuestionInfo? GetOneQuestion(int _level, ref int _score) =>
        list_pkQClass is [] ? null : list_pkQClass[Math.Clamp(_level, 1, list_pkQClass.Count) - 1].GetOneQuestionInfo(ref _score);

    /// <summary>The questions never end a race; the racers do.</summary>
    public bool GetGameCompleteState() => false;

    private static void AddBank(PK_QClass level, PK_QuestionInfo group, string bank)
    {
        var isPattern = bank.Contains('s');
        if (!int.TryParse(isPattern ? bank[1..] : bank, out var id))
            U.LogError("题库ID错误！！！");
        group.list_strIDs.Add(bank);
        group.list_intIDs.Add(id);
        if (level.dics_QuestionBank.ContainsKey(id))
            return;
        var pool = isPattern ? PK_SpecialQuestionInfo.SetQuestionInfo(id) : PoolOf(id, group.count);
        (level.dics_QuestionBank[id], level.dics_unUseQuestionBank[id]) = (pool, [.. pool]);
    }

    private static List<QuestionInfo> PoolOf(int bank, int count)
    {
        if (!ParkourCsv_QuestionBankInfo.Instance.configDics.ContainsKey(bank))
            return [];
        if (PKA_GlobalData.IsNewLoadQuestion)
        {
            U.Log($"使用新的加载方式 只随机出来ID对应数量 +6个 的题目。    pkqinfo.count： {count}");
            return [.. Enumerable.Range(0, count + Spare).Select(_ => QuestionBank_New.Instance.GetOneQuestionOfPK(bank))];
        }
        U.Log($"使用 穷举题目 的加载方式{bank}");
        return QuestionBank.Instance.GetAllQuestionByQID(bank);
    }

    private static string[] Pieces(string text, char between) => text.Split(between, StringSplitOptions.RemoveEmptyEntries);

    private static int Whole(string? text) => int.TryParse(text, out var number) ? number : 0;

    private static float Seconds(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private void BuildLevels()
    {
        list_pkQClass.Clear();
        list_Pk_NeedQAttributes.ForEach(SetQInfoByIDs);
    }
}
