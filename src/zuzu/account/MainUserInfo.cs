using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>The child and the account that are signed in. Every read and write goes to the stores, so it is always what they hold.</summary>
public sealed partial class MainUserInfo
{
    /// <summary>The lessons whose study report was made, as the server lists them.</summary>
    public string report_create = "";

    /// <summary>The exercises that were read, as the server lists them.</summary>
    public string exercise_read = "";

    private static Preferences Device => ZuzuApp.Preferences;

    /// <summary>Whoever knows an id can act as that child, so a child's screen shows only its last four characters.</summary>
    public static string Masked(string id) => "****" + id[Math.Max(0, id.Length - 4)..];

    /// <summary>The user id; empty while nobody is here. Setting another one changes all that belongs to the child.</summary>
    public string UID
    {
        get => Device.Text("UID");
        set
        {
            if (value == UID)
                return;
            Belongings.ChangeHands(UID, value);
            Notify("UID");
        }
    }

    /// <summary>A login or a registration succeeded.</summary>
    public bool IsRegister
    {
        get => Device.Int("IsRegister") != 0;
        set
        {
            Device.Set("IsRegister", value ? 1 : 0);
            Notify("UID");
        }
    }

    /// <summary>Lets requests through at the learning API. Never write it to a log.</summary>
    public string ParkourToken { get => Device.Text("ParkourToken"); set => Device.Set("ParkourToken", value); }

    /// <summary>The code of children whom nobody invited.</summary>
    public const string DefaultInvite = "KKLLPP";

    public string Invite { get => Device.Text("Invite", DefaultInvite); set => Device.Set("Invite", value); }
    public string Phone { get => Device.Text("Phone"); set => Device.Set("Phone", value); }
    public bool HavePhone => Phone != "";

    /// <summary>When the account was made, in Unix seconds; what is no number counts as now.</summary>
    public string Create_Time
    {
        get => Device.Text("Create_Time", "0") is var seconds && double.TryParse(seconds, CultureInfo.InvariantCulture, out _)
            ? seconds
            : $"{NetTimeManager.Instance.UnixNow}";
        set => Device.Set("Create_Time", value);
    }

    /// <summary>The channel and the version that the server knows the account by.</summary>
    public string MChannel { get => Device.Text("MChannel"); set => Device.Set("MChannel", value); }
    public string Channel { get => Device.Text("Channel"); set => Device.Set("Channel", value); }
    public string AppV { get => Device.Text("AppV"); set => Device.Set("AppV", value); }

    public string unionid { get => Device.Text("unionid"); set => Device.Set("unionid", value); }
    public bool HaveWechat => unionid != "";
    public string hw_unionid { get => Device.Text("hw_unionid"); set => Device.Set("hw_unionid", value); }
    public string service_openid { get => Device.Text("service_openid"); set => Device.Set("service_openid", value); }
    public string Nickname { get => Device.Text("Nickname"); set => Device.Set("Nickname", value); }
    public string WXImg { get => Device.Text("WXImg"); set => Device.Set("WXImg", value); }

    /// <summary>The coins of the app.</summary>
    public float UserZqx
    {
        get => Device.Float("UserZqx");
        set
        {
            Device.Set("UserZqx", value);
            Nimbo_Messager.Instance.TriggerMessage(new Msg_UpateEnergyItem());
        }
    }

    private static void Notify(string what) => Nimbo_Messager.Instance.TriggerMessage(new MessageCallBack(what));
}
