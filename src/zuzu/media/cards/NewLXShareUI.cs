using Stage;

namespace Zuzu;

/// <summary>The card with a photo of a child's homework.</summary>
public sealed class NewLXShareUI : ShareCard<NewLXShareUI>
{
    [Child("Text_C")] private Label Text_C = null!;
    [Child("Text_C1")] private Label Text_C1 = null!;
    [Child("Text_Count0")] private Label Text_Count0 = null!;
    [Child("Text_Count1")] private Label Text_Count1 = null!;
    [Child("RawImage_QR1")] private Picture code = null!;

    public CustomWorld? selected { get; private set; }

    protected override string FileName => $"Share_{User.CurrentClassId}_LX{selected?.number}.jpg";

    /// <param name="type">1 leaves the counters out.</param>
    public void InitData(CustomWorld world, int type)
    {
        BeginFill();
        selected = world;
        ShowChild(User.WXImg);
        Text_C.Text = NameOr(User.Name);
        Text_C1.Text = $"成为Pindle学员<color=#FEAD5F>{Global.GetUserCreateDays()}</color>天";
        Text_storyName.Text = "今日练习: " + world.name;
        var isListed = User.exercise_read.Split(',').Contains($"{User.CurrentClassId}#{world.number}");
        ShowCounts(CountLessons(User.report_create), CountLessons(User.exercise_read) + (isListed ? 0 : 1));
        foreach (var counter in new[] { "Text_Count0", "Text_Count1", "Image_Count0", "Image_Count1" })
            Find(counter)!.Visible = type != 1;
        Invite(code, "Text_C (2)");
        isInit = true;
    }

    /// <inheritdoc cref="NewCardShareUI.OutputRt"/>
    public IEnumerator<Wait> OutputRt(Action<string> call, Art photo, int xc, int jk, int lx) => Render(call, () =>
    {
        ShowCounts(xc, lx);
        RawImage_Icon2.Art = photo;
    });

    private void ShowCounts(int lessons, int exercises)
    {
        Text_Count1.Text = $"累计学习<color=#28A2FF>{lessons}</color>节";
        Text_Count0.Text = $"累计练习<color=#28A2FF>{exercises}</color>次";
    }
}
