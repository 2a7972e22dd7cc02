using Stage;

namespace Zuzu;

/// <summary>The card with a teacher's name, account and code. It is there until it is hidden.</summary>
public sealed class CounselorUI : Component
{
    [Child("Text_WechatName")] private Label teacherName = null!;
    [Child("Text_Wechat")] private Label account = null!;
    [Child("Text_Wechat (4)")] private Label caption = null!;
    [Child("RawImage_Wechat")] private Picture code = null!;
    [Child("copy")] private Button copy = null!;

    private bool isWaiting;

    /// <summary>Puts the card of the child's own teacher on a page.</summary>
    public static CounselorUI ShowOn(SceneObject page)
    {
        var card = Library.Template("Tips/Image_Counselor").Copy(page).Get<CounselorUI>()!;
        card.Object.Visible = true;
        card.InitUI(0, "");
        return card;
    }

    /// <summary>Fills the card; a child without a free course gets none.</summary>
    /// <param name="teaid">0: the teacher of the child's grade.</param>
    /// <param name="text_c">Empty keeps the caption.</param>
    public void InitUI(int teaid, string text_c)
    {
        if (HomeCourseDataManger.Instance.free_course == null)
        {
            Object.Visible = false;
            return;
        }
        var isSmallApp = DataManager.Instance.IsSmallApp;
        if (isSmallApp)
        {
            Object.Find<Label>("top/Text_3")!.Text = "产品使用问题答疑";
            Object.Find<Label>("top/Text_4")!.Text = "领取神秘购买福利";
        }
        var teacher = DataManager.Instance.GetUserWechet(teaid != 0 ? teaid : TeacherOfGrade(isSmallApp));
        teacherName.Text = teacher.Text("teacher_name");
        account.Text = TeacherContact.Line(teacher.Text("wechat"));
        if (!string.IsNullOrEmpty(text_c))
            caption.Text = text_c;
        LoadCode(teacher.Text("qr_image"));
        TeacherContact.Offer(copy, teacher.Text("wechat"), static wechat =>
        {
            ToolKit.UM_Event("兑换成功_添加老师");
            ToolKit.CopyGoToWeChat(wechat);
        });
    }

    protected override void OnHidden()
    {
        EndWait();
        Object.Remove();
    }

    private static int TeacherOfGrade(bool isSmallApp) => Global.userInfo.StudyStage switch
    {
        "一年级" => isSmallApp ? 55 : 2,
        "二年级" => isSmallApp ? 54 : 3,
        _ => isSmallApp ? 53 : 1,
    };

    private void LoadCode(string path)
    {
        if (!isWaiting)
            ShowTip.Instance.ShowCellLoadingobj();
        isWaiting = true;
        ABManager.Instance.LoadHttpImage(Http.PicPrefix, path, picture =>
        {
            EndWait();
            code.Art = picture;
        }, Object, failed: EndWait);
    }

    private void EndWait()
    {
        if (isWaiting)
            ShowTip.Inst?.EndWaiting();
        isWaiting = false;
    }
}
