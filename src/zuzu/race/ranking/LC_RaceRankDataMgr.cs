using System.Globalization;

namespace Zuzu;

/// <summary>The rankings of the race that have been fetched, by match type.</summary>
public sealed class LC_RaceRankDataMgr : SingleFramework<LC_RaceRankDataMgr>
{
    /// <summary>A run may have changed a ranking.</summary>
    public bool isNeedRefreshRank;

    private readonly Dictionary<int, List<LC_RaceRankData>> rankDictionary = [];
    private readonly Dictionary<int, LC_RaceRankData> selfRankDictionary = [];
    private readonly Dictionary<int, string> rankTitleDictionary = [];

    public static LC_RaceRankDataMgr Get => Instance;

    /// <summary>Of the last reply.</summary>
    public string RankTitle { get; private set; } = "";

    public LC_RaceRankData? Race2_SelfRank => GetSelfRankData(Race.MatchType[RacePhase.Promotion]);
    public LC_RaceRankData? Race3_SelfRank => GetSelfRankData(Race.MatchType[RacePhase.Final]);

    private static LC_RaceDataMgr Race => LC_RaceDataMgr.Instance;

    public override void Init()
    {
        Object.KeepAcrossScenes();
        Nimbo_Messager.Instance.AddListener<Msg_GetDivazavRaceRank>(GetRankData);
    }

    public bool GetRankData(BaseMessage message)
    {
        var wanted = (Msg_GetDivazavRaceRank)message;
        Fetch(wanted.match_type, wanted.question_type);
        return true;
    }

    /// <param name="then">Called once the list is held; after a failure the old one stays, and nobody is called.</param>
    public void Fetch(int matchType, int questionType, Action? then = null) =>
        LC_HttpMgr.Instance.GetDivazavRaceFinishRank(matchType, questionType, data =>
        {
            if (data == null)
                return;
            DoRefreshDataSource(data, matchType);
            then?.Invoke();
        });

    /// <summary>Takes a reply over, and has the hall's panel drawn anew if there is one.</summary>
    public void DoRefreshDataSource(JsonData jd, int matchType)
    {
        rankDictionary[matchType] = [.. from entry in jd.Get("results")?.Items ?? []
                                        let entrant = entry.Get("user_info")
                                        select Read(entry, entrant?.Text("full_name"), entrant?.Text("image_url"))];
        selfRankDictionary.TryAdd(matchType, new());
        if (jd.Get("user_info") is { } child && child.Get("current_user_rank") is { } own)
            selfRankDictionary[matchType] = Read(own, Race.Race_Name, child.Text("image_url"));
        RankTitle = jd.Text("ranking_name");
        rankTitleDictionary.TryAdd(matchType, RankTitle);
        if (LC_RaceRank.Inst is { } panel && HaveRankList(panel.CurrentMatchType))
            panel.InitRanking();
    }

    /// <summary>Drops all lists, so that each is fetched again when it is next shown.</summary>
    public void Forget()
    {
        rankDictionary.Clear();
        selfRankDictionary.Clear();
        rankTitleDictionary.Clear();
    }

    public bool HaveRankList(int matchType) => rankDictionary.ContainsKey(matchType);

    public int GetTotalItemCount(int matchType) => rankDictionary.GetValueOrDefault(matchType)?.Count ?? 0;

    public LC_RaceRankData? GetItemData(int matchType, int index) =>
        rankDictionary.GetValueOrDefault(matchType)?.ElementAtOrDefault(index);

    public LC_RaceRankData? GetSelfRankData(int matchType) => selfRankDictionary.GetValueOrDefault(matchType);

    public string GetRankTitle(int matchType) => rankTitleDictionary.GetValueOrDefault(matchType, "排行榜");

    /// <summary>65 seconds read "01:05".</summary>
    public string GetTime(int seconds) => RunTime.OfSeconds(seconds);

    /// <summary>Rounds down; what is no number counts as 0.</summary>
    public int GetJsonDataToInt(JsonData? jd) =>
        double.TryParse($"{jd}", CultureInfo.InvariantCulture, out var number) ? (int)Math.Floor(number) : 0;

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<Msg_GetDivazavRaceRank>(GetRankData);

    private LC_RaceRankData Read(JsonData entry, string? name, string? face) => new()
    {
        playerInfo = new() { name = name ?? "", headIcon = face ?? "" },
        rank = entry.Int("ranking") - 1,
        school = entry.Get("channel_info")?.Text("name") ?? "",
        score = GetJsonDataToInt(entry.Get("result")),
        time = GetJsonDataToInt(entry.Get("time_used")),
    };
}
