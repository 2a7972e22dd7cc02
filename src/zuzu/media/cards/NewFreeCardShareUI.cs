using Stage;

namespace Zuzu;

/// <summary>The card of a free lesson, from what the app knows by itself.</summary>
public sealed class NewFreeCardShareUI : RatedCard<NewFreeCardShareUI>
{
    [Child("Text_Name")] private Label Text_Name = null!;

    /// <summary>All free lessons share one file.</summary>
    protected override string FileName => $"Share_{User.CurrentClassId}_0.jpg";

    public void InitData(CustomWorld world)
    {
        BeginFill();
        ShowChild(User.WXImg);
        Text_Name.Text = NameOr(User.Name);
        ShowAbilities(DataManager.Instance.GetSiweiInfoById(world.id)?.Text("siweidata").Split(',') ?? []);
        Text_Day.Text = DaysOfStudy;
        Text_storyName.Text = world.storyname;
        Rate(world);
        Invite(RawImage_Qr, "Text_C (1)", $"&book_id={DataManager.Instance.GetAppStage()}");
        LoadMainPicture(Http.PicPrefix, world.tea_image);
    }

    /// <inheritdoc cref="SharePicture{T}.Render"/>
    public IEnumerator<Wait> OutputRt(Action<string> call) => Render(call);
}
