using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>The page on which a slot of the promotion race is chosen, confirmed and booked. Each opening has its own.</summary>
public sealed class LC_SelectRaceTime : SingleFrameworkWithTemplate<LC_SelectRaceTime>
{
    private const int MostSlots = 8, None = int.MaxValue;
    private const string amountLeftStr = "已报满";

    private static readonly string[] weekDay = ["日", "一", "二", "三", "四", "五", "六"];

    [Child("bg")] private SceneObject bg = null!;
    [Child("bg/Slots/item")] private SceneObject itemTemplate = null!;
    [Child("btn_back")] private SceneObject btn_back = null!;
    [Child("bg/btn_ok")] private SceneObject btn_ok = null!;
    [Child("bg/day")] private Label txt_raceDay = null!;
    [Child("tipPanel")] private SceneObject tipPanel = null!;
    [Child("tipPanel/btn_ok")] private SceneObject btn_ok2 = null!;
    [Child("tipPanel/group")] private Label txt_group = null!;
    [Child("tipPanel/day")] private Label txt_day = null!;
    [Child("tipPanel/hour")] private Label txt_hour = null!;

    public SKColor hightColor, normalColor, normalTextColor;

    private SceneObject? selectItem;
    private int selectIndex = None;
    private JsonData jd_schedule = null!;

    private static LC_RaceDataMgr Race => LC_RaceDataMgr.Instance;

    public override void Init()
    {
        btn_back.OnPress(OnClick_Back);
        btn_ok.OnPress(OnClick_OK);
        btn_ok2.OnPress(OnClick_OK2);
        var day = Race.PhaseStartTime[RacePhase.Promotion];
        txt_group.Text = Race.Race_Group;
        txt_raceDay.Text = $"({day:MM月dd日},周{weekDay[(int)day.DayOfWeek]})";
    }

    public void InitItems(JsonData jd)
    {
        jd_schedule = jd;
        foreach (var (index, slot) in jd.Items.Take(MostSlots).Index())
        {
            var item = itemTemplate.Copy(itemTemplate.Parent);
            (item.Name, item.Visible) = ($"{index}", true);
            InitItem(item, slot);
        }
        itemTemplate.Visible = false;
    }

    public void InitItem(SceneObject tmp, JsonData jd)
    {
        var (left, places) = (jd.Int("amount_left"), tmp.Find<Label>("t2")!);
        tmp.Find<Label>("t0")!.Text = Race.Race_Group;
        tmp.Find<Label>("t1")!.Text = HoursOf(jd);
        Paint(tmp, normalColor, normalTextColor);
        (places.Text, places.Ink) = left == 0 ? (amountLeftStr, SKColors.Red) : ($"剩余{left}名额", normalTextColor);
        tmp.OnPress(() => OnClickItem(tmp));
    }

    public void OnClickItem(SceneObject tmp)
    {
        if (tmp.Find<Label>("t2")!.Text == amountLeftStr || tmp == selectItem)
            return;
        if (selectItem != null)
            Paint(selectItem, normalColor, normalTextColor);
        (selectIndex, selectItem) = (int.Parse(tmp.Name), tmp);
        Paint(tmp, hightColor, SKColors.White);
    }

    public void OnClick_OK()
    {
        if (selectIndex == None)
            return;
        txt_day.Text = $"{jd_schedule[selectIndex].Time("datetime_start"):MM月dd日}";
        txt_hour.Text = HoursOf(jd_schedule[selectIndex]) + "场次";
        (bg.Visible, tipPanel.Visible) = (false, true);
    }

    /// <summary>The race's gate reads the slot from the school's reply, so that is fetched again.</summary>
    public void OnClick_OK2()
    {
        var slot = jd_schedule[selectIndex];
        var booking = new Dictionary<string, object>
        {
            ["user_id"] = Global.userInfo.UID,
            ["promotion_schedule_id"] = slot.Int("id"),
        };
        LC_HttpMgr.Instance.PostRace1TimeSelect(booking, _ =>
        {
            if (!Removed)
                OnClick_Back();
            (Race.Race2_StartTime, Race.Race2_EndTime) = (slot.Time("datetime_start"), slot.Time("datetime_end"));
            Nimbo_Messager.Instance.TriggerMessage(new Msg_SelectTimeOver());
            Nimbo_Messager.Instance.TriggerMessage(new Msg_GetDivazavRace());
        });
    }

    public void OnClick_Back() => Object.Remove();

    private static string HoursOf(JsonData slot) => $"{slot.Time("datetime_start"):HH:mm}-{slot.Time("datetime_end"):HH:mm}";

    private static void Paint(SceneObject item, SKColor paper, SKColor ink)
    {
        item.Get<Picture>()!.Ink = paper;
        item.All<Label>().ForEach(label => label.Ink = ink);
    }
}
