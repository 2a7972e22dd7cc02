using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>One week of the log: its days, and three marks of which the first is the highest.</summary>
public sealed class WeekLogItem : Component
{
    private const float Unreached = 0.5f;

    [Child("Txt_index")] private Label Txt_index = null!;
    [Child("Txt_time")] private Label Txt_time = null!;
    [Child("L1")] private Group L1 = null!;
    [Child("L2")] private Group L2 = null!;
    [Child("L3")] private Group L3 = null!;
    [Child("L1/Energy")] private SceneObject L1_enegy = null!;
    [Child("L1/Gold")] private SceneObject L1_gold = null!;
    [Child("L2/Energy")] private SceneObject L2_enegy = null!;
    [Child("L3/Energy")] private SceneObject L3_enegy = null!;
    [Child("L3/Energy/Text")] private Label Txt_l3_enegy = null!;

    /// <summary>The tier of a week: 1 the highest, 3 the lowest, 0 none.</summary>
    public static int GetLevel(JsonData week)
    {
        var lessons = Count("student_learn");
        var isWithParents = Count("parent_exercise") >= 1 && Count("parent_read") >= 1;
        var isRewarded = Count("is_receive_energy") >= 1 && Count("is_receive_zqx") >= 1;
        return (lessons >= 3 && isWithParents) || isRewarded ? 1 : lessons switch { >= 3 => 2, 2 => 3, _ => 0 };

        int Count(string key) => int.TryParse(week.Text(key), CultureInfo.InvariantCulture, out var count) ? count : 0;
    }

    public void Init(JsonData week) => SetItemData(week);

    public void SetItemData(JsonData week)
    {
        Txt_index.Text = week.Text("numbers");
        Txt_time.Text = $"{week.Text("start_times")}-{week.Text("end_times")}";
        var (tier, isNew) = (GetLevel(week), week.Text("new_version") == "1");
        InitL1(tier == 1, isNew);
        InitL2(tier is 1 or 2, isNew);
        InitL3(tier != 0, isNew);
    }

    /// <param name="isActive">The tier was reached.</param>
    /// <param name="isNew">The week is rewarded in the newer way: with energy for every tier, and no coin.</param>
    public void InitL1(bool isActive, bool isNew)
    {
        Mark(L1, isActive);
        (L1_enegy.Visible, L1_gold.Visible) = (isActive && isNew, isActive && !isNew);
    }

    /// <inheritdoc cref="InitL1"/>
    public void InitL2(bool isActive, bool isNew)
    {
        Mark(L2, isActive);
        L2_enegy.Visible = isActive && isNew;
    }

    /// <inheritdoc cref="InitL1"/>
    public void InitL3(bool isActive, bool isNew)
    {
        Mark(L3, isActive);
        L3_enegy.Visible = isActive;
        Txt_l3_enegy.Text = isNew ? "10" : "20";
    }

    private static void Mark(Group mark, bool isActive) => mark.Opacity = isActive ? 1 : Unreached;
}
