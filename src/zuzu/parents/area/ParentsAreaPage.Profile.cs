using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>The tab that shows who the child is.</content>
public sealed partial class ParentsAreaPage
{
    [Child("UserPanel")] private SceneObject UserPanel = null!;
    [Child("UserPanel/ChangePanel")] private SceneObject ChangePanel = null!;
    [Child("get_photo")] private SceneObject get_photo = null!;

    private static string PhoneText => User.HavePhone ? User.Phone : Unbound;

    private static string WechatText => !User.HaveWechat ? Unbound : User.Nickname == "" ? "未知" : User.Nickname;

    public void InitUserInfo()
    {
        UserPanel.Find("Image_sex0")!.Visible = User.Sex == "男";
        UserPanel.Find("Image_sex1")!.Visible = User.Sex == "女";
        Write(UserPanel, "Text_Sex", User.Sex);
        Write(UserPanel, "Text_Age", User.BabyAgeText);
        Write(UserPanel, "Text_Stage", UserTrueStage.Shown(User.TrueStudyStage));
        Write(UserPanel, "Text_Id", User.UID);
        Write(UserPanel, "Text_Phone", PhoneText);
        Write(UserPanel, "Text_Name", User.Name);
        Write(UserPanel, "Text_Date", $"加入Pindle学院{Global.GetUserCreateDays()}天");
        Write(UserPanel, "Text_Wechat", WechatText);
        ChangePanel.Visible = false;
        OnPress(UserPanel, "Iconmask/UserIcon", () => get_photo.Visible |= ChangePanel.Visible);
    }

    /// <summary>Sends the whole profile; what is not given goes as the user's record has it.</summary>
    /// <param name="sex">1 for a boy, 0 for a girl.</param>
    /// <param name="birthDay">As <see cref="MainUserInfo.BirthDay"/>.</param>
    /// <param name="name">The child's name.</param>
    /// <param name="address">Province, city, district and school.</param>
    public void ChangeInfo(int? sex = null, double? birthDay = null, string? name = null, string[]? address = null)
    {
        var profile = new Dictionary<string, object>
        {
            ["id"] = User.UID,
            ["sex"] = sex ?? (User.Sex == "男" ? 1 : 0),
            ["birthday"] = birthDay ?? User.BirthDay,
            ["babyname"] = name ?? User.Name,
            ["school"] = address?[3] ?? User.School,
            ["province"] = address?[0] ?? User.Province,
            ["city"] = address?[1] ?? User.City,
            ["district"] = address?[2] ?? User.District,
        };
        if (User.UID == "")
            U.Log("editorInfo : " + JsonData.Write(profile));
        else
            Post(Http.editInfo, profile, TakeProfile);
    }

    /// <summary>Sends the profile after a day of birth was chosen; that day is in the user's record already.</summary>
    public void UpdateBirthdayText(int babyYear, int babyMonth, int babyDay) => ChangeInfo();

    private void TakeProfile(WebRequest reply)
    {
        if (!IsAccepted(reply) || RecordIn(reply) is not { } profile)
            return;
        if (profile.Get("sex") is { } sex)
            User.Sex = sex.ToString() == "1" ? "男" : "女";
        if (double.TryParse(profile.Text("birthday"), CultureInfo.InvariantCulture, out var birthday))
            User.BirthDay = birthday;
        User.Name = profile.Get("baby_name")?.ToString() ?? User.Name;
        User.Province = profile.Get("province")?.ToString() ?? User.Province;
        User.City = profile.Get("city")?.ToString() ?? User.City;
        User.District = profile.Get("district")?.ToString() ?? User.District;
        User.School = profile.Get("school")?.ToString() ?? User.School;
        Tell("修改成功");
        InitUI();
    }
}
