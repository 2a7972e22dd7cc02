using Stage;

namespace Zuzu;

/// <summary>A card that shows who is learning, and leads to the editor and to the parents' area.</summary>
public sealed class XYZUI : Component
{
    /// <summary>0 is the boy, 1 the girl; each stands in two places.</summary>
    public SceneObject Image_sex1 = null!, Image_sex0 = null!, Image_sex11 = null!, Image_sex00 = null!;

    public Label Text_Name = null!, Text_age = null!, Text_Uid = null!, Text_stage = null!;
    public Label? Text_Phone, Text_Wechat;

    /// <summary>Runs when the card is closed.</summary>
    public Action? ac { get; set; }

    /// <summary>Opens the editor; the card stays under it where somebody waits for it.</summary>
    public void Button_Change()
    {
        Library.Template("Tips/Image_XYZ_Change").Copy(Object.Parent);
        if (ac == null)
            Button_Close();
    }

    public void Button_Close()
    {
        Object.Remove();
        (var then, ac) = (ac, null);
        then?.Invoke();
    }

    public void Button_Setting() =>
        ParentsAreaPage.AskAtGate(static () => ToolKit.GoTo(ParentsAreaPage.OwnScene));

    protected override void OnFirstFrame()
    {
        var user = Global.userInfo;
        Image_sex0.Visible = Image_sex00.Visible = user.Sex == "男";
        Image_sex1.Visible = Image_sex11.Visible = user.Sex == "女";
        if (user.Name != "")
            Text_Name.Text = Label.Literal(user.Name);
        Text_age.Text = user.BabyAgeText;
        Text_Uid.Text = "学习ID：" + user.UID;
        Text_stage.Text = user.TrueStudyStage;
        if (Text_Phone == null)
            return;
        ShowBinding(Text_Phone, "手机号：", user.Phone);
        ShowBinding(Text_Wechat, "绑定微信：", user.Nickname);
    }

    private static void ShowBinding(Label? line, string name, string bound)
    {
        line?.Object.Visible = bound != "";
        line?.Text = name + Label.Literal(bound);
    }
}
