using Stage;

namespace Zuzu;

/// <summary>The weeks that a child has studied, each with the tiers that it reached, and beside them the sums.</summary>
public sealed class WeekLog : Component
{
    [Child("List")] private LongList list = null!;
    [Child("Sums/Txt_l1_count")] private Label Txt_l1_count = null!;
    [Child("Sums/Txt_l2_count")] private Label Txt_l2_count = null!;
    [Child("Sums/Txt_l3_count")] private Label Txt_l3_count = null!;
    [Child("Sums/Txt_total_enegar")] private Label Txt_total_enegar = null!;

    private List<JsonData> Data = [];

    public int TotalItemCount => Data.Count;

    /// <param name="data">A list with a record for each week.</param>
    /// <param name="totalEnegy">The energy of all of them, as it is shown.</param>
    public void InitData(JsonData data, string totalEnegy)
    {
        Data = [.. data.Items];
        Txt_total_enegar.Text = totalEnegy;
        list.Show(TotalItemCount, index => OnGetItemByIndex(list, index));
    }

    /// <summary>Writes how many weeks there are in each tier.</summary>
    public void InitLeft(int l1Count, int l2Count, int l3Count) =>
        (Txt_l1_count.Text, Txt_l2_count.Text, Txt_l3_count.Text) = ($"{l1Count}个", $"{l2Count}个", $"{l3Count}个");

    /// <summary>The row of a week; null where there is none.</summary>
    public SceneObject? OnGetItemByIndex(LongList listView, int index)
    {
        if (Data.ElementAtOrDefault(index) is not { } week)
            return null;
        var row = listView.Take();
        row.Get<WeekLogItem>()!.Init(week);
        return row;
    }
}
