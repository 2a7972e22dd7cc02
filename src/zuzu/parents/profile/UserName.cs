using Stage;

namespace Zuzu;

/// <summary>The child's name, or what is to be done to have one.</summary>
public sealed class UserName : ProfileWidget
{
    [Child("")] private Label Text_Name = null!;

    protected override string Notice => "username";

    public void InitUserName() => Text_Name.Text = Global.userInfo switch
    {
        { IsRegister: false } => "<color=#000000>账号登录</color>",
        { Name: "" } => "昵称填写",
        var user => Label.Literal(user.Name),
    };

    public bool InitUserNameMsg(BaseMessage message) => Hear(message);

    protected override void Redraw() => InitUserName();
}
