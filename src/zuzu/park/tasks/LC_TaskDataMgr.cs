using SkiaSharp;
using Stage;
using Table = System.Collections.Generic.Dictionary<string, object>;

namespace Zuzu;

/// <summary>Holds today's tasks from scene to scene, counts their progress and reports it to the school.</summary>
public sealed class LC_TaskDataMgr : Component, IChildsMemory
{
    private const string Holder = "LC_TaskDataMgrTra";

    private static LC_TaskDataMgr? instance;

    public SKColor NormalTextColor, FinishTextColor, SpecilTextColor;
    public Art? NormalTexture, FinishTexture, SpecilTexture;
    public Art? EnergyTexture, CattleTexture, CattleEnergyTexture;

    /// <summary>One for each kind of task, in their order.</summary>
    public List<Art> TaskIcons = [];

    /// <summary>The icons of a collected task lose their colours.</summary>
    public bool DefaultGray = true;

    private readonly List<LC_TaskItemData> taskList = new(4);

    /// <summary>What has made progress since the last report.</summary>
    private readonly List<LC_TaskItemData> taskCompleteList = new(2);

    /// <summary>The one manager. Before the first hall it knows no tasks, and what it is told counts for nothing.</summary>
    public static LC_TaskDataMgr Get =>
        instance.Live() ?? Keep(Library.Template(nameof(LC_TaskDataMgr)).Copy().Get<LC_TaskDataMgr>()!);

    /// <summary>The tasks as the school has last sent them.</summary>
    public JsonData? jd_task { get; private set; }

    /// <summary>A day has begun since then.</summary>
    public bool IsOfYesterday { get; private set; }

    public int TotalItemCount => taskList.Count;

    /// <summary>Makes a manager the one that lasts, unless there is one: then this one goes.</summary>
    public static LC_TaskDataMgr Keep(LC_TaskDataMgr offered)
    {
        if (instance.Live() is { } known)
        {
            offered.Object.Remove();
            return known;
        }
        var holder = Scenes.Make(Holder);
        holder.KeepAcrossScenes();
        offered.Object.PutUnder(holder);
        return instance = offered;
    }

    public LC_TaskItemData? GetItemDataByIndex(int index) => taskList.ElementAtOrDefault(index);

    public bool CanGetReward() => taskList.Exists(task => task.CanGetReward());

    public Art? RewardPicture(int rewardType) => rewardType switch
    {
        LC_TaskItemData.InCattleEnergy => CattleEnergyTexture,
        LC_TaskItemData.InCattle => CattleTexture,
        LC_TaskItemData.InEnergy => EnergyTexture,
        _ => null,
    };

    public void ForgetChild()
    {
        taskCompleteList.Clear();
        DoRefreshDataSource(null);
    }

    /// <summary>Takes the tasks from the child's record. An entry without a setting is passed over.</summary>
    public void DoRefreshDataSource(JsonData? jd)
    {
        if (LC_TopAmountBar.isSimpleShow())
            LC_TopAmountBar.Inst!.InitUI();
        (jd_task, IsOfYesterday) = (jd?.Get("user_daily_game_task"), false);
        var tasks = (jd_task?.Items ?? []).Select(Read).OfType<LC_TaskItemData>().Where(IsListed).ToList();
        taskList.Clear();
        taskList.AddRange(tasks.Where(task => !task.IsGetReward).Order());
        taskList.AddRange(tasks.Where(task => task.IsGetReward));
        LC_DailyTasks.Inst?.InitListView();
    }

    /// <summary>Counts progress for the first task of its kind that is not collected yet.</summary>
    public void ComplentTask(Msg_TaskComplete done)
    {
        if (taskList.Find(task => task.Type == done.Type && !task.IsGetReward) is { } open
            && open.ComplentTask(done.Amount) && !taskCompleteList.Contains(open))
            taskCompleteList.Add(open);
    }

    /// <inheritdoc cref="ComplentTask"/>
    public void Count(LC_TaskType type, int amount) => ComplentTask(new(type, amount));

    /// <summary>Tells the school of all progress since the last report, if there was any.</summary>
    public void Report()
    {
        if (GenerateComplentTaskData(out var parames))
            LC_HttpMgr.Instance.PostTaskData(parames, null);
    }

    /// <summary>The report of the progress that is pending; false when there is none.</summary>
    public bool GenerateComplentTaskData(out Table parames) => (parames = GenerateTaskData(taskCompleteList, is_award_send: false)).Count > 0;

    /// <summary>The report that collects some tasks; false when there are none.</summary>
    public bool GenerateGetRewardTaskData(out Table parames, List<LC_TaskItemData> tasks) =>
        (parames = GenerateTaskData(tasks, is_award_send: true)).Count > 0;

    /// <summary>Names the whole progress of each task, so that a report makes up for a lost one. Empties the list.</summary>
    public Table GenerateTaskData(List<LC_TaskItemData> tasks, bool is_award_send)
    {
        if (tasks.Count == 0)
            return [];
        var entries =
            tasks.ConvertAll(task => new { game_task_type = (int)task.Type, amount = task.ComplentAmount, is_award_send });
        tasks.Clear();
        return new() { ["task_data"] = entries };
    }

    protected override void OnCreated() => Nimbo_Messager.Instance.AddListener<Msg_NewDay>(BeginDay);

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<Msg_NewDay>(BeginDay);

    /// <summary>Also in a run, where nobody can ask the school: what is done today must not be added to what was done yesterday.</summary>
    private bool BeginDay(BaseMessage message)
    {
        IsOfYesterday = true;
        taskCompleteList.Clear();
        taskList.ForEach(static task => task.Restart());
        taskList.Sort();
        LC_DailyTasks.Inst?.InitListView();
        return true;
    }

    private static LC_TaskItemData? Read(JsonData entry) => entry.Get("game_task_setting") is { IsObject: true } setting
        ? new((LC_TaskType)setting.Int("game_task_type"), setting.Int("amount"), entry.Int("amount"),
            setting.Int("award_type"), setting.Int("award_amount"), entry.Text("is_award_send") == "True")
        {
            TypeOfType = setting.Int("game_task_state"),
        }
        : null;

    private static bool IsListed(LC_TaskItemData task) =>
        task.Type != LC_TaskType.NewUser && !(task.Type == LC_TaskType.Share && LC_GameHall.Inst?.IsOtherClient() == true);
}
