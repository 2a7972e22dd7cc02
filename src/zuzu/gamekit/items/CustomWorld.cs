namespace Zuzu;

/// <summary>A lesson as the app's server describes it, and the rules by which it is finished.</summary>
public class CustomWorld : World
{
    public int id;
    public int Part_x;
    public int FirstLevelNumber;
    public int worldtype;
    public string MonsterScene = "";
    public string[] tasks = [];
    public string taskCardName = "";
    public string NimboMagicBookPart = "";
    public string prefix = "";
    public string monsterprefix = "";

    /// <summary>The title, and the sound that says it.</summary>
    public string storyname = "";
    public string worldsoundfile = "";

    // the card for the finished lesson, and the gift for its finished challenges
    public string cardname = "";
    public string cardimage = "";
    public string cardsoundfile = "";
    public string giftname = "";
    public string giftimage = "";
    public string giftsoundfile = "";

    /// <summary>The study stage: a <see cref="PriceId"/> as text.</summary>
    public string price_id = "";

    // the two recordings that go with the lesson
    public string voice1_file = "";
    public int guide_voice_size;
    public string voice2_file = "";
    public int exercise_voice_size;

    public string tea_image = "";
    public string tea_question = "";
    public string exercise_doc = "";

    /// <summary>How far the report of the lesson is: a <see cref="Part_State"/>.</summary>
    public int Report_State { get => GetSettingInt("report_state"); set => SetSetting("report_state", value); }

    private string Card => $"KP_{number},";
    private string Gift => $"TB_{number},";

    /// <summary>The bundle of the lesson's scripts.</summary>
    public string GetWorldBundleName() => price_id == $"{PriceId.SecondGrade}" ? "luadata_2a" : "luadata_1a";

    /// <summary>The child has the card of the lesson, or finished it.</summary>
    public bool WorldIsComplete()
    {
        if (!Player!.CardSum.Contains(Card))
            return Completed;
        Completed = true;
        return true;
    }

    /// <summary>Every ordinary part is done. The first time that opens the next lesson and gives the child the card.</summary>
    public bool WorldIsRealComplete()
    {
        var parts = PartsOf(BelongToScollView.Common);
        if (parts.Count == 0)
            return false;
        if (!parts.TrueForAll(static part => part.IsDone))
        {
            UpdatePreferences();
            return false;
        }
        Completed = true;
        if (GetNextCustomWorld() is { IsUnlocked: false } next)
        {
            next.IsUnlocked = true;
            next.UpdatePreferences();
        }
        if (!Player!.CardSum.Contains(Card))
        {
            Player.CardSum += Card;
            Player.UpdatePreferences();
        }
        return true;
    }

    /// <summary>Every challenge is done. The first time that gives the child the gift.</summary>
    public bool WorldIsMComplete()
    {
        var challenges = PartsOf(BelongToScollView.Monster);
        if (challenges.Count == 0 || !challenges.TrueForAll(static part => part.IsDone))
            return false;
        if (!Player!.GiftSum.Contains(Gift))
        {
            Player.GiftSum += Gift;
            Player.UpdatePreferences();
        }
        return true;
    }

    public CustomWorld? GetNextCustomWorld() => GameManager.Instance?.Worlds.GetNextItem(number) as CustomWorld;

    public bool MonsterWorldIsComplete() => WorldIsRealComplete();
    public bool MonsterWorldIsUnlock() => MonsterWorldIsUnlock_ChapterFinish() && MonsterWorldIsUnlock_Time();
    public bool MonsterWorldIsUnlock_ChapterFinish() => true;
    public bool MonsterWorldIsUnlock_Time() => WorldIsUnlock_Time();

    /// <summary>The day of the lesson has come.</summary>
    public bool WorldIsUnlock_Time() => HomeCourseDataManger.Instance.IsTimeOpen(number);

    public bool WorldIsWatch() => WorldIsWatch_M() || WorldIsRealComplete();
    public bool WorldIsWatch_M() => PartsOf(BelongToScollView.Common).Exists(static part => part.Watched);

    private List<CustomLevel> PartsOf(BelongToScollView list) =>
        [.. Levels!.OfType<CustomLevel>().Where(part => part.belongToScollViewIndex == list)];
}
