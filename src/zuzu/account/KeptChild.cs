using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>What an app's data folder holds of its child, read without an app and without touching a file.</summary>
public sealed class KeptChild(string dataFolder)
{
    private readonly Preferences device = new(Path.Combine(dataFolder, ZuzuApp.PreferencesFile), onlyLook: true);

    /// <summary>Empty where nobody has played yet.</summary>
    public string Id => device.Text("UID");

    public string Token => device.Text("ParkourToken");
    public string Phone => device.Text("Phone");
    public string Login => device.Text(MainPageUI.DeviceCode);
    public long Created => long.TryParse(device.Text("Create_Time"), CultureInfo.InvariantCulture, out var seconds) ? seconds : 0;

    /// <summary>By the names that the server has for them.</summary>
    public Dictionary<string, string> Profile => new()
    {
        ["baby_name"] = device.Text("Name"),
        ["sex"] = device.Text("Sex") == "男" ? "1" : "0",
        ["birthday"] = Birthday,
        ["user_icon_image"] = device.Text("UserIcon"),
        ["unionid"] = device.Text("unionid"),
        ["hw_unionid"] = device.Text("hw_unionid"),
        ["nickname"] = device.Text("Nickname"),
        ["invite_code"] = device.Text("Invite"),
        ["app_v"] = device.Text("AppV"),
        ["study_stage"] = device.Text("StudyStage"),
        ["true_stage"] = device.Text("trueStudyStage"),
        ["first_stage"] = device.Text("FirstStage"),
        ["first_true_stage"] = device.Text("firsttrueStudyStage"),
    };

    public Dictionary<string, string> Values => new UserFiles(Path.Combine(dataFolder, UserFiles.Name), onlyLook: true).Read(Id).Values;

    /// <summary>Noon in Greenwich is the same day nearly everywhere.</summary>
    private string Birthday =>
        DateTimeOffset.TryParse($"{device.Int("BabyYear")}-{device.Int("BabyMonth")}-{device.Int("BabyDay")} 12:00Z",
            CultureInfo.InvariantCulture, out var noon) && noon.Year > 1970 ? $"{noon.ToUnixTimeSeconds()}" : "";
}
