using Stage;

namespace Zuzu;

/// <summary>The five levels of the camp, of which the child picks one. Four of them open on their days.</summary>
public sealed class LC_RaceLevel : Component
{
    private const int FreeLevel = LC_RaceDataMgr.FreeLevel;
    private const float Pitch = 135;
    private const string freeName = "专题提升", ChosenMark = "1", LockMark = "2";

    private static readonly string[] names = ["1分题专项", "2分题专项", "3分题专项", "综合模拟", freeName];

    public Clip choose = null!, locked = null!;

    [Child("items")] private SceneObject itemsContent = null!;
    [Child("items/item")] private SceneObject itemTemplate = null!;
    [Child("slide")] private SceneObject slide = null!;

    private SceneObject? lastSelectItem;

    /// <summary>True for a level that is open.</summary>
    public bool[] levelLock { get; private set; } = new bool[FreeLevel];

    private static LC_RaceDataMgr Race => LC_RaceDataMgr.Instance;

    /// <summary>Makes the list, with the free level at its top.</summary>
    public void Init(JsonData? jd = null)
    {
        foreach (var (level, name) in names.Index())
        {
            var item = itemTemplate.Copy(itemsContent);
            var button = item.Children[0];
            item.Name = button.Name = $"{level}";
            item.Find<Label>("textName")!.Text = name;
            item.Find("Icons")!.ShowOnly(level);
            button.OnPress(() => ClickItem(item));
            if (level == FreeLevel)
                item.SiblingIndex = 0;
            else
                item.LocalAt = itemTemplate.LocalAt with { Y = itemTemplate.LocalAt.Y - Pitch * (level + 1) };
        }
        itemTemplate.Remove();
        RefreshLevelState();
    }

    /// <summary>Which levels are open, until the next one opens.</summary>
    public void RefreshLevelState()
    {
        levelLock = Race.SimulationLevelLock;
        Get<OfToday>()!.Until = Race.SimulationTimeLine.Append(DateTime.MaxValue).First(static opens => opens > Race.Now);
        foreach (var (level, isOpen) in levelLock.Index())
        {
            var (item, opens) = (ItemOf(level), Race.SimulationTimeLine[level]);
            item.Find<Label>("textTime")!.Text = isOpen ? "已开放" : $"{opens.Month}月{opens.Day}日{opens.Hour}点开放";
            item.Children[0].Find(LockMark)!.Visible = !isOpen;
        }
        SelectItem();
    }

    public void SelectItem() => ClickItem(ItemOf(Race.SpecialLevel));

    public void ClickItem(SceneObject item)
    {
        if (Race.isRealRace)
            return;
        var level = int.Parse(item.Name);
        if (level != FreeLevel && !levelLock[level])
        {
            ShowTip.Instance.ShowMessageDelayHide("当前关卡暂未开放");
            this.Say(locked);
            return;
        }
        lastSelectItem?.Children[0].Find(ChosenMark)!.Visible = false;
        item.Children[0].Find(ChosenMark)!.Visible = true;
        (lastSelectItem, Race.SpecialLevel) = (item, level);
    }

    /// <summary>Folds the list away, or out again.</summary>
    public void SwichShow() => (itemsContent.Visible, slide.Visible) = (slide.Visible, !slide.Visible);

    public void SayWhatToDo() => this.Say(choose);

    private SceneObject ItemOf(int level) => itemsContent.Find($"{level}")!;
}
