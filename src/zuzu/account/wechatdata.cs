namespace Zuzu;

/// <summary>The counselor whom parents can write to when the server names nobody else.</summary>
public class wechatdata
{
    public int id = 999;
    public string teacher_name = "课程顾问";
    public string wechat = "（示例）";
    public string qr_image = "/usericon/counselor.png";
}
