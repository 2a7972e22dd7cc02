using System.Globalization;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <content>The list of the weeks.</content>
public sealed partial class PlanOfLearnPager
{
    [Child("Weeks/List")] private LongList mLoopListView = null!;

    private bool isInitListView;
    private int selectIndex;

    public static string GetWeekNum(int index) => $"第{ToolKit.GetCountRefundInfoInChanese($"{index + 1}")}周";

    /// <summary>Fills the list, once, and shows the selected week.</summary>
    public void DoRefreshListView()
    {
        if (isInitListView || GetItemDataByIndex(selectIndex) is not { } week)
            return;
        isInitListView = true;
        mLoopListView.Show(TotalItemAndChildCount, index => OnGetItemByIndex(mLoopListView, index));
        mLoopListView.GoTo(selectIndex);
        SetPanel3(week);
    }

    public SceneObject? OnGetItemByIndex(LongList listView, int index)
    {
        if (GetItemDataByIndex(index) is not { } week)
            return null;
        var row = listView.Take();
        InitItem(row);
        SetItemData(row, week, index);
        return row;
    }

    public void InitItem(SceneObject row) => row.Find<Button>("btn")!.Clicked.Set(() => SetItemSelect(row));

    /// <summary>The year stands with the first day, but with the last when the week runs into a new one.</summary>
    public void SetItemData(SceneObject row, WeekPlanInfo week, int index)
    {
        const string withYear = "yyyy.MM.dd", without = "MM.dd";
        var isNewYear = DateOf(week.week_start).Year < DateOf(week.week_end).Year;
        var (name, days) = (row.Find<Label>("textInfo")!, row.Find<Label>("time")!);
        name.Text = GetWeekNum(index);
        var (first, last) = isNewYear ? (without, withYear) : (withYear, without);
        days.Text = $"{Day(week.week_start, first)}-{Day(week.week_end, last)}";
        name.Ink = days.Ink = index == selectIndex ? SKColors.White : blue;
        row.Find("btn/1")!.Visible = index == selectIndex;
    }

    public void SetItemSelect(SceneObject row)
    {
        var chosen = mLoopListView.Rows.Where(shown => shown.Value == row).Select(static shown => shown.Key)
            .FirstOrDefault(selectIndex);
        if (chosen == selectIndex)
            return;
        selectIndex = chosen;
        foreach (var (index, shown) in mLoopListView.Rows)
            SetItemData(shown, mItemDataList[index], index);
        SetPanel3(mItemDataList[chosen]);
    }

    private static DateTime DateOf(int seconds) => ToolKit.ConvertStringToDateTime($"{seconds}");

    private static string Day(int seconds, string format) => DateOf(seconds).ToString(format, CultureInfo.InvariantCulture);
}
