namespace Zuzu;

/// <summary>The counselor whom parents can write to when the server names nobody else.</summary>
public class wechatdata
{
    public int id = 999;
    public string teacher_name = ZuzuApp.Settings.CounselorName;
    public string wechat = ZuzuApp.Settings.CounselorWeChat;
    public string qr_image = ZuzuApp.Settings.CounselorPicture;
}
