using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Lets parents change the child's name, sex, age, grade and photo. Only what the server takes stays.</summary>
public sealed partial class XYZChangeUI : Component
{
    private const int Oldest = 15, UsualAge = 6;

    private static readonly string[] Grades = ["中班", "大班", "一年级", "二年级", "三年级", "四年级", "五年级", "六年级"];

    public Field Text_Name = null!;
    public Label Text_age = null!;
    public SceneObject? AgeManager;
    public Picture Icon_Image = null!;

    [Child("Tra/Button_Sex/Text")] private Label Button_Sex_Text = null!;
    [Child("Tra/Button_Age/Text")] private Label Button_Age_Text = null!;
    [Child("Tra/Button_Stage/Text")] private Label Button_Stage_Text = null!;
    [Child("AgeManager/Wheel", Optional = true)] private SpinPicker? ageWheel = null;

    private SceneObject _obj_get_photo = null!, SetStage = null!, SexChange = null!;
    private string sexTemp = "", trueStudyStage = "";

    /// <summary>The path of a photo that was uploaded and is not saved yet.</summary>
    private string userIcon = "";

    /// <summary>The age goes into the user's record at once; this comes back when it is not saved.</summary>
    private double? birthDayBefore;

    /// <summary>Run by <see cref="Button_Close"/>.</summary>
    public Action? ac { get; set; }

    private static MainUserInfo User => Global.userInfo;

    /// <summary>Takes the age at an index of the wheel, which begins with one year.</summary>
    public void SetAge(int index)
    {
        birthDayBefore ??= User.BirthDay;
        User.BabyAge = index + 2; // the record counts the year that runs
        Text_age.Text = Button_Age_Text.Text = User.BabyAgeText;
        AgeManager?.Visible = false;
    }

    /// <summary>Saves.</summary>
    public void Button_Change()
    {
        if (Text_Name.Text == "")
            Tell("请填写宝贝的中文昵称");
        else if (User.BabyAge > Oldest)
            Tell("请选择宝贝年龄");
        else
            Save(Text_Name.Text, sexTemp, trueStudyStage, userIcon == "" ? User.UserIcon : userIcon);
    }

    public void Button_Close()
    {
        ageWheel?.Confirmed.Remove(SetAge);
        ac?.Invoke();
    }

    /// <summary>Closes without saving.</summary>
    public void Cancel()
    {
        Button_Close();
        Object.Visible = false;
    }

    /// <summary>Shrinks away.</summary>
    public void CloseUI()
    {
        Object.Get<Picture>()!.Enabled = false;
        Find("Tra")!.ScaleTo(Vector2.Zero, 2).OnRealTime();
    }

    protected override void OnCreated()
    {
        (_obj_get_photo, SetStage, SexChange) = (Chooser("get_photo"), Chooser("SetStage"), Chooser("SexChange"));
        Object.Find<Button>("Tra/Button_Stage")!.Clicked.Add(ChooseGrade);
        Object.Find<Button>("Tra/Button_Age")!.Clicked.Add(ChooseAge);
        Object.Find<Button>("Tra/Button_Sex")!.Clicked.Add(ChooseSex);
        BindPhotoSources();
    }

    protected override void OnShown()
    {
        (sexTemp, trueStudyStage, userIcon) = (User.Sex, User.TrueStudyStage, "");
        Text_Name.Text = User.Name;
        Text_age.Text = Button_Age_Text.Text = User.BabyAgeText;
        Button_Sex_Text.Text = sexTemp;
        Button_Stage_Text.Text = UserTrueStage.Shown(trueStudyStage);
        Icon_Image.Ink = SKColors.Transparent;
        ageWheel?.Confirmed.Set(SetAge);
    }

    protected override void OnHidden()
    {
        if (birthDayBefore is { } day)
            User.BirthDay = day;
        birthDayBefore = null;
        if (Page == Object)
            Object.Remove();
    }

    private static void Tell(string words) => ShowTip.Instance.ShowMessageDelayHide(words);

    /// <summary>That of the parents' area; away from there, one of its own.</summary>
    private SceneObject Chooser(string name) =>
        Object.Above<ParentsAreaPage>()?.Object.Find(name) ?? Library.Template($"parents/forms/{name}").Copy(Object);

    private void ChooseSex()
    {
        SexChange.Visible = true;
        var boy = SexChange.Find<Toggle>("Toggle_sex0")!;
        boy.IsOn = sexTemp == "男";
        SexChange.Find<Toggle>("Toggle_sex1")!.IsOn = sexTemp == "女";
        SexChange.Find<Button>("Button")!.Clicked.Set(() =>
        {
            Button_Sex_Text.Text = sexTemp = boy.IsOn ? "男" : "女";
            SexChange.Visible = false;
        });
    }

    private void ChooseAge()
    {
        AgeManager?.Visible = true;
        ageWheel?.Index = (User.BabyAge is >= 1 and <= Oldest ? User.BabyAge : UsualAge) - 1;
    }

    private void ChooseGrade()
    {
        SetStage.Visible = true;
        var chosen = trueStudyStage;
        foreach (var (place, grade) in Grades.Index())
        {
            var toggle = SetStage.Find<Toggle>($"Toggle{place}")!;
            toggle.Changed.Set(isOn =>
            {
                chosen = isOn ? grade : chosen;
                toggle.Object.Find<Label>("Label")!.Ink = isOn ? SKColors.White : SKColors.Gray;
            });
            toggle.SetQuietly(grade == chosen);
            toggle.Changed.Raise(toggle.IsOn);
        }
        SetStage.Find<Button>("Button")!.Clicked.Set(() =>
        {
            Button_Stage_Text.Text = UserTrueStage.Shown(trueStudyStage = chosen);
            SetStage.Visible = false;
        });
    }

    private void Save(string name, string sex, string grade, string photo)
    {
        var profile = new Dictionary<string, object>
        {
            ["sex"] = sex == "男" ? 1 : 0,
            ["birthday"] = User.BirthDay,
            ["user_icon_image"] = photo,
            ["true_stage"] = grade,
        };
        if (name != User.Name)
            profile["baby_name"] = name;
        Engine.Start(ToolKit.SimplePostHttp(Http.newuserinfo, profile, reply =>
        {
            if (reply.Succeeded)
                Keep(name, sex, grade, photo);
            else
                Tell(reply.Message is { Length: > 0 } reason ? reason : "修改失败，请稍后再试");
        }, showTip: true), this);
    }

    private void Keep(string name, string sex, string grade, string photo)
    {
        birthDayBefore = null;
        (User.Sex, User.Name, User.TrueStudyStage, User.UserIcon) = (sex, name, grade, photo);
        User.StudyStage = User.TrueStudyStage is "一年级" or "二年级" ? User.TrueStudyStage : "幼升小";
        PreferencesFactory.Save();
        PreferencesFactory.UploadData(null);
        Button_Close();
        if (ParentsAreaPage.isSimpleShow())
            ParentsAreaPage.Instance.InitUserInfo();
        Object.Visible = false;
        Nimbo_Messager.Instance.TriggerMessage(new MessageCallBack(MainUserInfo.ProfileNotice));
        Tell("修改成功");
    }
}
